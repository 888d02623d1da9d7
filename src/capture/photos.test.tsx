import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { openPhone, signIn, useTenant } from '../../test/phone';
import { mediaOf } from '../../tenant/modules/media';
import { choosePhoto } from '../platform/photos';
import { stampPhoto } from '../platform/stampPhoto';
import type { RouteEntry } from '../shell/navigation/routeTable';
import type { Id } from '../shell/store/records';
import { Screen } from '../shell/widgets/Screen';
import type { PhotoSpec } from './photoSpec';
import { PhotoStrip } from './PhotoStrip';
import { usePhotos } from './usePhotos';
import { openWork, workInHand } from './work';

jest.mock('../platform/photos', () => ({
  askForCamera: async () => 'granted',
  choosePhoto: jest.fn(),
  releasePhoto: () => {},
}));
jest.mock('../platform/stampPhoto', () => ({ stampPhoto: jest.fn() }));

const spec: PhotoSpec<'before' | 'after'> = {
  form: 700,
  lists: {
    before: {
      field: 'cardnumvalue',
      code: '1',
      prefix: 'Analysis_Before_',
      text: (count) => `Take Before Picture      ${count}/10`,
      limit: 10,
      title: 'Analysis Before Images',
    },
    after: {
      field: 'cardnumvalueAfter',
      code: '2',
      prefix: 'Analysis_After_',
      text: (count) => `Take After Picture       ${count}/10 `,
      limit: 10,
      title: 'Analysis After Images',
    },
  },
};

function Capture() {
  const photos = usePhotos(spec, () => workInHand()!.recordId());
  return (
    <Screen title="Capture">
      <PhotoStrip photos={photos} list="before" />
      <PhotoStrip photos={photos} list="after" />
    </Screen>
  );
}
const routes: RouteEntry[] = [{ name: 'BdmAnalysis', getComponent: () => Capture }];

const tenant = useTenant();
const stored = () => mediaOf(tenant.organisations.get('north')!.organisation);

const pick = async (strip: string, ending: string) => {
  jest.mocked(choosePhoto).mockResolvedValueOnce({ uri: `file:///cache/${ending}`, ending, size: 4000 });
  jest.mocked(stampPhoto).mockImplementationOnce(async (uri) => Buffer.from(uri).toString('base64'));
  fireEvent.press(screen.getByRole('button', { name: strip }));
  fireEvent.press(await screen.findByRole('button', { name: 'Choose from Gallery' }));
  await act(async () => {});
};

test('a photo waits for the record of its work order, reaches the tenant whole, is listed and removed', async () => {
  await signIn(tenant);
  let claimed = (_id: Id) => {};
  openWork({ module: 'analysis', key: 41, claim: () => new Promise((resolve) => (claimed = resolve)) });
  await openPhone([{ name: 'BdmAnalysis' }], routes);
  await pick('Take Before Picture', '7f1c.jpeg');
  expect(stored()).toHaveLength(0);
  await act(async () => claimed(9001));
  await waitFor(() =>
    expect(stored()).toMatchObject([{ owner: '9001', form: 700, code: '1', name: 'Analysis_Before_7f1c.jpeg', type: 'jpeg' }]),
  );
  fireEvent.press(await screen.findByRole('button', { name: 'Remove Analysis Before Images 1' }));
  fireEvent.press(screen.getByRole('button', { name: 'Yes' }));
  await waitFor(() => expect(stored()).toHaveLength(0));
  expect(screen.queryByRole('button', { name: 'Analysis Before Images 1' })).toBeNull();
});
