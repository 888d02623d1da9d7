/*
 * Tests the audio note at two levels. A table checks `reactions` as plain functions, with nothing
 * rendered. The other tests open a small Execution screen, press the buttons a user would press,
 * and then look at the texts shown, the store or the media kept by the tenant. `openExecution` is
 * their shared setup and has to run first, as the screen needs a current work.
 */
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, retryUntil, testOnEveryConnection } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { addAudio, recordAudio, recordVideo } from '@test/roads/media';
import { act, screen } from '@testing-library/react-native';
import { requestRecordingPermissionsAsync } from 'expo-audio';

import { currentWork, openWork } from '@/capture/currentWork/work';
import { usePhotos } from '@/capture/photos/usePhotos';
import { VideoCard } from '@/capture/video/VideoCard';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';
import { Screen } from '@/shell/widgets/Screen';

import { BDMExecutionUpload } from '../BDMExecutionUpload';
import { stageMedia } from '../stages';
import { AudioCard } from './AudioCard';
import { AudioSave } from './AudioSave';
import { reactions, type Situation } from './recorderStates';

/**
 * `granted` is left out, so the default of true in the test body applies unless a row overrides
 * it.
 */
const recording = { state: 'Recording', hasRecording: false } as const;

// Columns: the button, the changes to the default situation, the expected action and the expected
// message. Undefined means that the reaction must lack that part.
test.each<[keyof typeof reactions, Partial<Situation>, string | undefined, RegExp | undefined]>([
  ['Record', { state: 'Paused' }, 'record', undefined],
  ['Record', recording, undefined, /already recording/],
  ['Record', { ...recording, granted: false }, undefined, /grant permission/],
  ['Record', { state: 'Playing' }, 'pause', /Audio is playing/],
  ['Record', { state: 'Playing', playedToEnd: true }, 'pause', /Audio is cleared/],
  ['Stop', { state: 'Playing' }, undefined, /Please pause/],
  ['Stop', { state: 'Stopped' }, undefined, /No audio is recording/],
  ['Save', recording, undefined, /cant save/],
  ['Save', { state: 'Idle', hasRecording: false }, undefined, /No Audio Recorded/],
  ['Save', { state: 'Playing' }, 'save', undefined],
  ['Back', recording, undefined, /stop to go back/],
  ['Back', { ...recording, granted: false }, 'leave', undefined],
])('%s in %j', (button, situation, action, message) => {
  // The row's changes are spread last, so they win over the defaults: an idle recorder with
  // permission and a finished recording.
  const reaction = reactions[button]({ state: 'Idle', granted: true, hasRecording: true, playedToEnd: false, ...situation });
  expect(reaction).toEqual({ action, message: message && expect.stringMatching(message) });
});

/**
 * `currentWork()!` is read while rendering, so `openWork` must have been called before this screen
 * opens.
 */
function Execution() {
  const photos = usePhotos(stageMedia.execution, currentWork()!.recordId);
  return (
    <Screen title="Execution">
      <AudioCard photos={photos} stage="execution" />
      <VideoCard photos={photos} prefix="Execution_Video_" />
    </Screen>
  );
}

const tenant = useTenant();

async function openExecution() {
  await signIn(tenant);
  // The key is the complaint's id and `claim` yields the stage record's. The stored note is
  // expected under owner 9002, with 4521 only in its file name.
  openWork({ module: 'execution', key: 4521, claim: async () => 9002 });
  const routes = [
    { name: 'BdmExecution', getComponent: () => Execution },
    { name: 'AudioSave', getComponent: () => AudioSave },
    { name: 'BDMExecutionUpload', getComponent: () => BDMExecutionUpload },
  ] as const;
  await openPhone([{ name: 'BdmExecution' }], routes);
  act(() => cdispatch({ type: 'SelectedCCmComplaint', payload: [{ ComplaintIDPK: 4521 }] }));
}

testOnEveryConnection('an audio note is stored once under its stage record, and removed again', tenant, async () => {
  await openExecution();
  await addAudio();
  expect(mediaOf(tenant.organisation())).toMatchObject([
    { owner: '9002', form: 701, code: null, type: 'mp3', name: expect.stringMatching(/^execution_Audio_\d\d4521\.mp3$/) },
  ]);
  // The execution stage has its own store field. `GetAudio`, the card's default, must stay empty.
  expect([getState().GetEXecuAudio.length, getState().GetAudio]).toEqual([1, []]);

  await retryUntil(
    () => press('Play Audio: 1/1').then(() => press('Remove Audio')),
    () => screen.queryByRole('button', { name: 'Record Audio: 0/1' }),
  );
  // Repeats what is pending before the last check, so a note brought back by a repeated request
  // would be noticed.
  await act(async () => currentWork()?.pending.repeat());
  expect(mediaOf(tenant.organisation())).toEqual([]);
});

test('the upload summary counts recordings that the upload will send', async () => {
  await openExecution();
  // With this fault neither recording gets saved, yet the summary must count both as attached.
  tenant.faults.set('FP10S1/', 'silent');
  await recordAudio();
  await screen.findByText('The audio is not saved yet');
  await dismissMessages();
  await recordVideo();
  await screen.findByText('The video is not saved yet');
  await dismissMessages();
  act(() => openRoute('BDMExecutionUpload'));
  await screen.findByText('7. Audio attached');
  screen.getByText('8. Video attached');
});

test('a refused microphone is explained and leaves the recorder idle', async () => {
  const refused = { granted: false, canAskAgain: true } as Awaited<ReturnType<typeof requestRecordingPermissionsAsync>>;
  // One refusal for the request made when the recorder opens, one for the request made by pressing
  // Record.
  jest.mocked(requestRecordingPermissionsAsync).mockResolvedValueOnce(refused).mockResolvedValueOnce(refused);
  await openExecution();
  await press('Record Audio: 0/1');
  await press('Record');
  await screen.findByText('Microphone Permission');
  await press('OK');
  // This message proves that the state went back to `Idle`: in `Recording`, Save would refuse with
  // another text.
  await press('Save');
  await screen.findByText('No Audio Recorded');
});
