/*
 * Registers the app with a single start route, whose page puts a photo strip and a signature pad
 * on one screen. The work record supplies the id under which the photos are kept, and the footer
 * button reaches the pad through a ref.
 */
import { registerRootComponent } from 'expo';
import { useRef } from 'react';

import { useWork } from '@/capture/currentWork/work';
import { PhotoStrip } from '@/capture/photos/PhotoStrip';
import { usePhotos } from '@/capture/photos/usePhotos';
import { SignatureArea, type SignatureHandle } from '@/capture/signature/SignatureArea';
import { App } from '@/shell/App';
import { ActionBar } from '@/shell/widgets/ActionBar';
import { Button } from '@/shell/widgets/Button';
import { Card } from '@/shell/widgets/Card';
import { Screen } from '@/shell/widgets/Screen';

import { analysisMedia } from '../test/analysisMedia';

/** A page with what a technician captures, for the browser test beside this file. */
function Stage() {
  // `claim` resolves to the same 9001 as `recordId`, so both ways to the record's id agree.
  const work = useWork({ module: 'analysis', key: 41, recordId: 9001, claim: async () => 9001 });
  const photos = usePhotos(analysisMedia, work.recordId);
  // Null until the pad has mounted, so a press on Next before that does nothing.
  const signature = useRef<SignatureHandle>(null);
  return (
    <Screen
      title="Analysis - BDM/26/004518"
      footer={
        <ActionBar>
          <Button title="Next" iconAfter={{ name: 'chevron-right' }} onPress={() => void signature.current?.Signsave()} />
        </ActionBar>
      }
    >
      <Card>
        <PhotoStrip photos={photos} list="after" />
      </Card>
      <Card>
        <SignatureArea ref={signature} title="Technician Signature *" value="1" param="Tech" ImgCode="3" ModFormID={700} />
      </Card>
    </Screen>
  );
}

/**
 * The name is repeated in `start` below; the two have to stay the same.
 */
const routes = [{ name: 'BdmAnalysis', getComponent: () => Stage }] as const;
registerRootComponent(() => <App start={[{ name: 'BdmAnalysis' }]} routes={routes} />);
