import { Image } from 'expo-image';

import { moderatescale } from '../theme/scaling';

const pictures = {
  activity: require('@/images/activity.svg'),
  'air-conditioner': require('@/images/air-conditioner.svg'),
  'app-icon': require('@/images/app-icon.svg'),
  'arrived-at-site': require('@/images/arrived-at-site.svg'),
  assets: require('@/images/assets.svg'),
  attachments: require('@/images/attachments.svg'),
  avatar: require('@/images/avatar.svg'),
  breakdown: require('@/images/breakdown.svg'),
  calendar: require('@/images/calendar.svg'),
  'customer-acknowledgement': require('@/images/customer-acknowledgement.svg'),
  'facility-auditing': require('@/images/facility-auditing.svg'),
  history: require('@/images/history.svg'),
  'house-keeping': require('@/images/house-keeping.svg'),
  inspection: require('@/images/inspection.svg'),
  'instruction-gloves': require('@/images/instruction-gloves.svg'),
  'instruction-wet-floor': require('@/images/instruction-wet-floor.svg'),
  locate: require('@/images/locate.svg'),
  'log-sheet': require('@/images/log-sheet.svg'),
  logo: require('@/images/logo.svg'),
  marker: require('@/images/marker.svg'),
  'no-data': require('@/images/no-data.svg'),
  'no-image': require('@/images/no-image.svg'),
  'no-internet': require('@/images/no-internet.svg'),
  'operation-status': require('@/images/operation-status.svg'),
  person: require('@/images/person.svg'),
  preventive: require('@/images/preventive.svg'),
  scan: require('@/images/scan.svg'),
  service: require('@/images/service.svg'),
  skyline: require('@/images/skyline.svg'),
  sla: require('@/images/sla.svg'),
  'work-orders': require('@/images/work-orders.svg'),
} as const;

export type PictureName = keyof typeof pictures;

type Length = number | `${number}%`;
type Props = { name: PictureName; size?: number; width?: Length; height?: Length; label?: string };

/** One of the app's illustrations. Hidden from screen readers unless it has a `label`. */
export function Picture({ name, size = 40, width = moderatescale(size), height = moderatescale(size), label }: Props) {
  return (
    <Image
      source={pictures[name] as number}
      style={{ width, height }}
      contentFit="contain"
      accessible={label !== undefined}
      // Without alt text, a web screen reader would read the file name.
      accessibilityLabel={label ?? ''}
    />
  );
}
