/*
 * Puts together the details page of a preventive work order: photos, video, materials, assisted
 * employees and the asset's condition inside the shared page. The menu at the top right leads to
 * the watchman's signature. Both overlays are governed by local flags, while the work data lives
 * in the store and in the photos object.
 */
import { useState } from 'react';

import { PhotoStripCard } from '@/capture/photos/PhotoStrip';
import { VideoCard } from '@/capture/video/VideoCard';
import { DetailsPage } from '@/scheduled/DetailsPage';
import { useWorkPhotos } from '@/scheduled/useWorkPhotos';
import { alert } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { useFields } from '@/shell/store';
import { IconNames } from '@/shell/tables/IconNames';
import { IconButton } from '@/shell/widgets/IconButton';
import { LinkCard } from '@/shell/widgets/LinkCard';
import { AssistedEmployees } from '@/steps/employees/AssistedEmployees';
import { WorkMenu } from '@/steps/standby/WorkMenu';

import { preventiveModule } from '../preventiveModule';
import { technicianSignature } from '../technicianSignature';
import { AssetCondition } from './AssetCondition';
import { Materials } from './Materials';
import { WatchmanDialog, watchmanTitle } from './WatchmanDialog';

export function PPMDetails() {
  // The site settings are stored as text, so the comparison is with 'true' and not with the
  // boolean. An unset or false setting hides the link.
  const { PPM_Corrective_Action } = useFields('PPM_Corrective_Action');
  // One photos object serves both the strip and the video card, so the two work on the same set.
  const photos = useWorkPhotos(preventiveModule);
  const [isMenuOpen, setMenuOpen] = useState(false);
  // A flag apart from the menu's. The dialog is rendered beside the menu and not inside it, so it
  // stays open when the menu closes.
  const [isWatchmanOpen, setWatchmanOpen] = useState(false);

  return (
    <DetailsPage
      module={preventiveModule}
      signature={technicianSignature}
      showReason={alert}
      right={<IconButton icon={{ name: IconNames.Verticaldot }} label="Menu" onBlue onPress={() => setMenuOpen(true)} />}
    >
      {PPM_Corrective_Action === 'true' && (
        <LinkCard icon={{ name: 'wrench-outline' }} title="Corrective Action " onPress={() => openRoute('Request_PPM_Complaint')} />
      )}
      <PhotoStripCard photos={photos} list="after" />
      <VideoCard photos={photos} prefix="PPM_Video_" />
      <Materials />
      <AssistedEmployees mode="PPM" title="Assisted Employee" />
      <AssetCondition />
      {isMenuOpen && (
        <WorkMenu
          entries={[{ title: watchmanTitle, icon: { name: 'draw' }, onPress: () => setWatchmanOpen(true) }]}
          onClose={() => setMenuOpen(false)}
        />
      )}
      {isWatchmanOpen && <WatchmanDialog onClose={() => setWatchmanOpen(false)} />}
    </DetailsPage>
  );
}
