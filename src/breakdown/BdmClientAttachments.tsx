/*
 * Loads the complaint's attachments once for the page, splits them by kind and shows each kind as
 * a row of tiles. Tapping a tile sets `viewer`, which decides whether the picture viewer, the
 * video sheet or the audio sheet is rendered over the page. While the list is loading or has
 * failed, the sections are replaced by one shared state, so "No images" is not shown for a list
 * that did not arrive.
 */
import { useState, type ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet } from 'react-native';

import { accepted, listAttachments } from '@/capture/media/mediaStore';
import { PictureViewer } from '@/capture/photos/PictureViewer';
import { square } from '@/capture/photos/Tile';
import { useLoad } from '@/shell/hooks/useLoad';
import { useFields, useWatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { MediaListRow } from '@/shell/store/records';
import { IconNames } from '@/shell/tables/IconNames';
import { space, tint } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Icon } from '@/shell/widgets/Icon';
import { Photo } from '@/shell/widgets/Photo';
import { Screen } from '@/shell/widgets/Screen';
import { SectionTitle } from '@/shell/widgets/SectionTitle';

import { complaintForm } from './complaintAttachments';
import { AudioSheet, ofKind, VideoSheet } from './MediaSheets';
import { stageTitle } from './stages';

/** The pictures, videos and audio notes that came with the complaint. Read-only. */
export function BdmClientAttachments() {
  const [row] = useFields('SelectedCCmComplaint').SelectedCCmComplaint;
  const { rows, loading, failure, load } = useLoad<MediaListRow>();
  /** The open viewer: a picture by its index, or a player. */
  const [viewer, setViewer] = useState<number | 'video' | 'audio'>();

  // Serves the first load, the retry button and pulling to refresh alike. Without a complaint id
  // nothing is requested and an accepted answer stands in, which leads to the three empty texts
  // rather than an error.
  const LoadComplaintAttachments = () => {
    const id = row?.ComplaintIDPK;
    return load(hasValue(id) ? listAttachments(id, complaintForm) : Promise.resolve(accepted()));
  };
  useWatch([], LoadComplaintAttachments);

  // The `images` list supplies both the tiles and the viewer's pictures, so a tile's index is
  // valid in the viewer. Filtering one of them differently would open the wrong picture.
  const [images, videos, audios] = [ofKind(rows, 'image'), ofKind(rows, 'video'), ofKind(rows, 'audio')];
  const close = () => setViewer(undefined);

  // Pulling to refresh is offered after a failure and not otherwise. The picture viewer is chosen
  // by `typeof viewer === 'number'` because the first picture has index 0, which a plain truth
  // test would treat as closed.
  return (
    <Screen title={stageTitle('analysis', row)} onRefresh={failure ? LoadComplaintAttachments : undefined}>
      {loading || failure ? (
        <EmptyState inPage loading={loading} failure={failure} onRetry={() => void LoadComplaintAttachments()} />
      ) : (
        <>
          <SectionTitle title="Client Attachments" />
          <Section title="1. Image(s)" emptyText="No images" name="Image" rows={images} onOpen={setViewer}>
            {({ ImgPath }) => <Photo address={ImgPath} size={76} />}
          </Section>
          <Section title="2. Video" emptyText="No Video" name="Video" rows={videos} onOpen={() => setViewer('video')}>
            {() => <Icon name="play-circle-outline" size={36} />}
          </Section>
          <Section title="3. Audio" emptyText="No Audio" name="Audio" rows={audios} onOpen={() => setViewer('audio')}>
            {() => <Icon font="material" name={IconNames.audiotrack} size={36} />}
          </Section>
        </>
      )}
      {typeof viewer === 'number' && (
        <PictureViewer title="Client Attachments" pictures={images.map(({ ImgPath }) => ImgPath)} start={viewer} onClose={close} />
      )}
      {viewer === 'video' && <VideoSheet rows={videos} autoPlay onClose={close} />}
      {viewer === 'audio' && <AudioSheet rows={audios} onClose={close} />}
    </Screen>
  );
}

/**
 * One section's texts, rows and tile content, so that the three kinds share a layout and differ in
 * what a tile shows and does.
 */
type SectionProps = {
  title: string;
  emptyText: string;
  /** A tile's label, before its number. */
  name: string;
  rows: readonly MediaListRow[];
  /**
   * Receives the position within `rows`, counted from 0. The image section hands it straight to
   * `setViewer`; the other two ignore it and set a name.
   */
  onOpen(index: number): void;
  /**
   * Called once for each row to draw the inside of its tile; the frame and the tap belong to the
   * section.
   */
  children(row: MediaListRow): ReactNode;
};

/**
 * Shows the empty text in place of the strip when there are no rows. The spoken label counts from
 * 1, so the tile at index 0 of the images is read as "Image 1".
 */
function Section({ title, emptyText, name, rows, onOpen, children }: SectionProps) {
  return (
    <Card apart>
      <AppText kind="label">{title}</AppText>
      {rows.length === 0 ? (
        <AppText color="quiet">{emptyText}</AppText>
      ) : (
        <ScrollView horizontal keyboardShouldPersistTaps="handled" contentContainerStyle={styles.tiles}>
          {rows.map((row, index) => (
            <Pressable
              key={row.AdminImageIDPK}
              role="button"
              accessibilityLabel={`${name} ${index + 1}`}
              onPress={() => onOpen(index)}
              style={[square, styles.tile]}
            >
              {children(row)}
            </Pressable>
          ))}
        </ScrollView>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  tiles: { gap: space.part },
  tile: { alignItems: 'center', justifyContent: 'center', backgroundColor: tint.blue },
});
