/*
 * Draws the first step of the site status page: a lookup for the status and a tile for adding
 * arrival photos. The parent owns the choice and the photos, so both outlast a change to the
 * declaration step. The photo settings are exported because the parent creates the photos object
 * from them.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import type { PhotoSpec } from '@/capture/photos/photoSpec';
import { PhotoStrip } from '@/capture/photos/PhotoStrip';
import { useAddPhoto } from '@/capture/photos/useAddPhoto';
import type { Photos } from '@/capture/photos/usePhotos';
import { LookupField } from '@/shell/lookups/LookupField';
import { radius, space, surface, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Icon } from '@/shell/widgets/Icon';

import type { PreloadedRows } from '../usePreloadedRows';
import type { SiteStatusRow } from './siteRecords';

/**
 * Shown alone when the photos could not be loaded, and otherwise as the start of the text with the
 * count.
 */
const caption = 'Click to add arrived on site picture';

/**
 * The type parameter names the single list, 'site'. The same key is used for the tiles, the strip
 * and the add action.
 */
export const sitePhotos: PhotoSpec<'site'> = {
  form: 468,
  emptyAnswerClears: true,
  lists: {
    site: {
      field: 'PPMSiteStatusImageArray',
      code: '40',
      prefix: 'PPMSiteStatus',
      // Two photos give "Click to add arrived on site picture (2/5)". The 5 is written out here
      // and again in limit, so the two must be changed together.
      text: (count) => `${caption} (${count}/5)`,
      limit: 5,
      title: 'Attachments :-',
      bothSources: true,
    },
  },
};

type Props = {
  /**
   * The parent uses the same rows object when Next is pressed, so the lookup and that check share
   * one load.
   */
  statuses: PreloadedRows<SiteStatusRow>;
  chosen: SiteStatusRow | undefined;
  /**
   * Receives the whole row and not just its id, because the parent builds the record from it.
   */
  onChoose(status: SiteStatusRow): void;
  /** Next is about to save the choice. */
  isLocked: boolean;
  photos: Photos<'site'>;
};

/** The first step: the status of the site, and photos taken on arrival. */
export function SiteStep({ statuses, chosen, onChoose, isLocked, photos }: Props) {
  const [chooser, addPhoto] = useAddPhoto(photos, 'site');
  // After a failed load this count may be too low, so the tile leaves it out. The strip is then
  // shown even without tiles. It has no add button of its own, since the tile above already adds.
  const count = photos.tiles('site').length;

  return (
    <>
      <Card>
        <LookupField<SiteStatusRow>
          name="siteStatus"
          label=""
          title="Site Status"
          placeholder="Select Site Status *"
          icon={{ name: 'map-marker-check-outline' }}
          ask={statuses.load}
          cachedRows={statuses.rows}
          idColumn="EmpTechSiteStatusIDPK"
          nameColumn="EmpTechSiteStatusName"
          value={chosen?.EmpTechSiteStatusName}
          chosen={chosen?.EmpTechSiteStatusIDPK}
          onChoose={onChoose}
          disabled={isLocked}
        />
      </Card>
      <Card apart>
        <Pressable role="button" onPress={() => void addPhoto()} style={({ pressed }) => [styles.tile, pressed && styles.pressed]}>
          <View style={styles.circle}>
            <Icon name="camera-plus-outline" size={28} />
          </View>
          <AppText kind="tile" color="blue" style={styles.caption}>
            {photos.loadFailed ? caption : sitePhotos.lists.site.text(count)}
          </AppText>
        </Pressable>
        {(count > 0 || photos.loadFailed) && <PhotoStrip photos={photos} list="site" canAdd={false} />}
      </Card>
      {chooser}
    </>
  );
}

/**
 * Width and height share this scaled value, which keeps the shape round on every screen size.
 */
const circle = moderatescale(56);
const styles = StyleSheet.create({
  tile: { alignItems: 'center', gap: space.part, padding: space.sheet, borderRadius: radius.card, backgroundColor: tint.blue },
  pressed: { opacity: 0.85 },
  circle: {
    width: circle,
    height: circle,
    borderRadius: radius.pill,
    backgroundColor: surface.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
  caption: { textAlign: 'center' },
});
