/*
 * Takes one key from the user, looks it up and opens either the tenant's web portal or the app's
 * own login. The keyboard's submit key and the button share one handler, which runs inside useBusy
 * so that the button can show a lookup under way. The result reaches the later screens through
 * storage: 'userkey' holds the tenant's address, and 'WebUrl' exists only for a tenant with a
 * portal.
 */
import { useId, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { exitApp } from '@/platform/backKey';
import { EntityLookupBase } from '@/platform/entityLookup';
import { CommonStorageSave, readStored, removeStored } from '@/platform/storage';
import { alert, noAnswer, showToast, useBackKey } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { openRoute } from '@/shell/navigation';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { ink, line, radius, space, surface, type } from '@/shell/theme/look';
import { moderatescale, verticalscale } from '@/shell/theme/scaling';
import { AboveKeyboard } from '@/shell/widgets/AboveKeyboard';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { HiddenLabel, labelledBy } from '@/shell/widgets/fieldLabel';
import { FieldScroll } from '@/shell/widgets/FieldScroll';
import { Picture } from '@/shell/widgets/Picture';

import { EntryFoot } from './EntryFoot';
import { lookUpEntity } from './requests';
import { withoutBlanks } from './withoutBlanks';

/** Turns the entity key that an administrator hands out into the tenant's base address. */
export function Keypage() {
  const { top } = useSafeAreaInsets();
  // Each change passes through withoutBlanks before it is kept, so the lookup, the comparison with
  // the stored key and the saved value all use the same text.
  const [key, setKey] = useState('');
  // Ties the hidden label to the input below.
  const label = useId();
  const [focused, setFocused] = useState(false);
  const [busy, run] = useBusy();
  useBackKey(exitApp);

  const handleSubmit = () =>
    run(async () => {
      // Without a lookup address in the build no request can be made, so the handler stops before
      // it touches storage.
      if (!EntityLookupBase) return alert('This app cannot look up entity keys', 'It was built without EXPO_PUBLIC_ENTITY_LOOKUP_BASE.');
      const tenant = await lookUpEntity(key);
      // undefined means that no answer came. Storage stays as it was, and the typed key remains
      // for another try.
      if (tenant === undefined) return showToast(noAnswer);
      if (tenant === 0) {
        // A result of 0 carries no address. The stored one is blanked, so the address of an
        // earlier tenant is not kept after a refused key, while 'Entitykey' still holds the last
        // accepted key.
        await CommonStorageSave('userkey', '');
        return void alert('Please contact your admin');
      }
      // An open break or check-in can only be ended at the tenant where it was started.
      if ((await readStored('Entitykey')) !== key) await removeStored('StartActivityData', 'InResIDPK', 'InResData');
      // Must come after the comparison above, which needs the previous key. Entering the same key
      // again therefore keeps an open break or check-in, and a different key drops it.
      await CommonStorageSave('Entitykey', key);
      await CommonStorageSave('userkey', tenant.address);
      // The portal address has to be stored before the route opens, because the portal screen
      // reads 'WebUrl' once when it mounts.
      if (tenant.portal) {
        await CommonStorageSave('WebUrl', tenant.portal);
        return openRoute('WebviewPage');
      }
      // Otherwise a previous tenant's portal would open at the next start.
      await removeStored('WebUrl');
      return openRoute('login');
    });

  return (
    <AboveKeyboard style={styles.screen}>
      <FieldScroll contentContainerStyle={styles.content}>
        <View style={[styles.band, { paddingTop: top + verticalscale(36) }]}>
          <AppText color="white" role="heading" style={styles.welcome}>
            Welcome
          </AppText>
          <AppText color="white" style={styles.hint}>
            {"Please Enter Your Entity to Explore our app.\nContact your admin if you don't have this entity key."}
          </AppText>
        </View>
        <View style={styles.card}>
          <View style={styles.form}>
            <View style={[styles.input, focused && styles.focused]}>
              <Picture name="app-icon" size={28} />
              <HiddenLabel id={label} text="Enter your entity key" />
              <TextInput
                value={key}
                onChangeText={(text) => setKey(withoutBlanks(text))}
                onSubmitEditing={handleSubmit}
                onFocus={() => setFocused(true)}
                onBlur={() => setFocused(false)}
                placeholder="Enter your entity key"
                placeholderTextColor={ink.quiet}
                accessibilityLabel="Enter your entity key"
                {...labelledBy(label)}
                allowFontScaling={false}
                autoCapitalize="none"
                autoCorrect={false}
                style={styles.key}
              />
            </View>
            <Button title="Submit" busy={busy} onPress={handleSubmit} />
          </View>
          <EntryFoot inset="10%" />
        </View>
      </FieldScroll>
    </AboveKeyboard>
  );
}

/**
 * The focused style draws a border one unit thicker and takes one unit off the side padding.
 * Border and padding add up to space.card + 1 in both states, so the text doesn't shift sideways
 * when the field gains focus.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.headercolor },
  content: { flexGrow: 1 },
  band: { paddingHorizontal: '10%', paddingBottom: verticalscale(28), gap: space.part },
  welcome: { fontSize: moderatescale(25), lineHeight: moderatescale(32), fontWeight: '700' },
  hint: { fontSize: moderatescale(12), lineHeight: moderatescale(18), fontStyle: 'italic' },
  card: { flex: 1, backgroundColor: surface.card, borderTopRightRadius: moderatescale(50) },
  form: { paddingHorizontal: '10%', paddingTop: verticalscale(56), gap: space.sheet },
  input: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.cards,
    height: moderatescale(56),
    paddingHorizontal: space.card,
    borderWidth: 1,
    borderColor: line.edge,
    borderRadius: radius.card,
  },
  focused: { borderWidth: 2, borderColor: ink.blue, paddingHorizontal: space.card - 1 },
  key: { fontSize: type.input.fontSize, flex: 1, minWidth: 0, height: '100%', color: ink.text, outlineStyle: 'solid', outlineWidth: 0 },
});
