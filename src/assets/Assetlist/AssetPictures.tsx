/*
 * Joins three things for one asset: the request for its stored pictures, the photo handling that
 * also holds pictures underway, and the widgets that show them. `listing` wraps the list request,
 * so its loading and failure can be drawn here, while the rows reach the grid through
 * `photos.tiles`. Adding, removing and reloading go through `photos` as well.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PictureViewer } from '@/capture/photos/PictureViewer';
import { Tile } from '@/capture/photos/Tile';
import { UnsavedPhotosNotice } from '@/capture/photos/UnsavedPhotosNotice';
import { useAddPhoto } from '@/capture/photos/useAddPhoto';
import { usePhotos } from '@/capture/photos/usePhotos';
import { useLoad } from '@/shell/hooks/useLoad';
import type { Id, MediaListRow } from '@/shell/store/records';
import { space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { Button } from '@/shell/widgets/Button';
import { Dots } from '@/shell/widgets/Dots';
import { LoadFailure } from '@/shell/widgets/LoadFailure';

import { LoadRegistryImages, registryPhotos } from './registryPictures';

/** The camera button and the grid of one asset's pictures. */
export function AssetPictures({ assetId }: { assetId: Id }) {
  const listing = useLoad<MediaListRow>();
  // The list request is routed through `listing.load`, so each load that `usePhotos` starts also
  // updates the progress and failure shown below.
  const spec = registryPhotos((owner) => listing.load(LoadRegistryImages(owner)));
  const photos = usePhotos(spec, async () => assetId);
  const [camera, selectphotos] = useAddPhoto(photos, 'pictures');
  // An index into `tiles`, not a picture's id. Undefined means closed; 0 is the first picture, so
  // it must be compared with undefined and not tested for truth.
  const [viewed, setViewed] = useState<number>();
  const { title } = spec.lists.pictures;
  // `usePhotos` filters by owner only once it has resolved it.
  const tiles = photos.tiles('pictures').filter(({ underway }) => (underway?.owner ?? assetId) === assetId);

  // A tap on a failed picture tries it again; otherwise it opens the viewer, but only if the tile
  // has an address. The viewer gets the addresses of all tiles unfiltered, so that `viewed` points
  // at the same picture in both lists.
  return (
    <>
      <Button
        title="Add Asset Images"
        kind="second"
        icon={{ name: 'camera-outline' }}
        iconAfter={{ name: 'chevron-right' }}
        onPress={selectphotos}
      />
      {camera}
      <View style={styles.grid}>
        {tiles.map((tile, index) => (
          <Tile
            key={tile.key}
            tile={tile}
            label={`${title} ${index + 1}`}
            size={moderatescale(80)}
            removeAt="left"
            onOpen={() => (tile.underway?.state === 'failed' ? void tile.underway.retry() : tile.address && setViewed(index))}
            onRemove={() => void photos.remove('pictures', tile)}
          />
        ))}
      </View>
      <UnsavedPhotosNotice tiles={tiles} />
      {tiles.length === 0 && listing.loading && <Dots />}
      {listing.failure !== undefined && <LoadFailure message={listing.failure} onRetry={photos.reload} />}
      {viewed !== undefined && (
        <PictureViewer title={title} pictures={tiles.map(({ address }) => address)} start={viewed} onClose={() => setViewed(undefined)} />
      )}
    </>
  );
}

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space.part } });
