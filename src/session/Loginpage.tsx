/*
 * Checks the typed name and password on the device, then passes the login request to signIn and
 * clears the password once that succeeds. The button and the password field's submit key run the
 * same handler. Below the form's logic, a decorative band is laid out from font sizes and a
 * picture count chosen by window class.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Gradient } from '@/platform/Gradient';
import { useScrollToFocusedField } from '@/platform/keyboard';
import { showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { openRoute } from '@/shell/navigation';
import { firstNonLatin1 } from '@/shell/service/base64';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { ink, space, surface, textTarget } from '@/shell/theme/look';
import { moderatescale, responsiveHeight, verticalscale, windowClass } from '@/shell/theme/scaling';
import { AboveKeyboard } from '@/shell/widgets/AboveKeyboard';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { FieldGroup } from '@/shell/widgets/FieldGroup';
import { Icon } from '@/shell/widgets/Icon';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { PasswordField } from '@/shell/widgets/PasswordField';
import { Picture } from '@/shell/widgets/Picture';

import { EntryFoot } from './EntryFoot';
import { login } from './requests';
import { signIn } from './signIn';
import { useDoubleBackExit } from './useDoubleBackExit';
import { withoutBlanks } from './withoutBlanks';

/** The app's own sign-in, for a tenant without a web portal. */
export function Loginpage() {
  const [name, setName] = useState('');
  const [password, setPassword] = useState('');
  // Counts the successful sign-ins and serves as the key of the password field. When it goes from
  // 0 to 1, React discards the old field with its inner state and mounts a new one.
  const [signIns, setSignIns] = useState(0);
  const [busy, run] = useBusy();
  const toFocusedField = useScrollToFocusedField();
  useDoubleBackExit();

  // The checks run before the busy state starts, so a refused entry shows its toast without the
  // button ever turning busy. The first fault found is the only one reported.
  const SignIn = async () => {
    if (name === '') return showToast('Username should not be empty');
    if (password === '') return showToast('Password should not be empty');
    // Both texts are checked in one go, name first. With 'ravi' and 'pump-€7' the joined text is
    // 'ravipump-€7', and the toast names €, which lies outside Latin-1.
    const sign = firstNonLatin1(name + password);
    if (sign) return showToast(`A username or password cannot have the sign ${sign}`);
    await run(async () => {
      // On a failed sign-in the typed password stays in place, so the user can correct it instead
      // of entering it again.
      if (!(await signIn(login(name, password), { auditPhotos: true }))) return;
      // This screen stays mounted under home, so clear the password and reset its eye before a logout reveals them.
      setPassword('');
      // Changing the key is what resets the eye; clearing the text alone would leave the field
      // mounted with its state. The name is kept for the next sign-in.
      setSignIns(signIns + 1);
    });
  };

  return (
    <AboveKeyboard style={styles.screen}>
      <ScrollView {...toFocusedField} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <WelcomeBand />
        <View style={styles.strip}>
          <AppText style={[styles.lead, sizes.lead]}>Login your Registered account with Kelvo FM</AppText>
          <View style={styles.form}>
            <FieldGroup>
              <Mytextinput
                title="User Name"
                labelColor={ink.quiet}
                value={name}
                onChangeText={(text) => setName(withoutBlanks(text))}
                autoCapitalize="none"
                autoCorrect={false}
                autoComplete="username"
                isWork={false}
              />
              <PasswordField
                key={signIns}
                title="Password"
                labelColor={ink.quiet}
                value={password}
                onChangeText={(text) => setPassword(withoutBlanks(text))}
                onSubmitEditing={SignIn}
              />
            </FieldGroup>
            <Button title=" Login " busy={busy} onPress={SignIn} />
            <Pressable role="link" style={styles.link} onPress={() => openRoute('forgotpassword')}>
              <AppText kind="strong" color="blue">
                Forgot Password ?
              </AppText>
            </Pressable>
          </View>
          <EntryFoot inset="15%" />
        </View>
      </ScrollView>
    </AboveKeyboard>
  );
}

/**
 * The skyline is positioned absolutely at the bottom of the band and comes before the words, so
 * the words are drawn over it and it takes no room in the layout.
 */
function WelcomeBand() {
  // The inset is added as padding inside the gradient, so the colours reach up behind the status
  // bar while the words stay below it.
  const { top } = useSafeAreaInsets();
  // The locations pair up with the colours by position, so ColorPalette.loginlinear needs six
  // entries. The first transition takes 64 % of the length, and the other four share the remaining
  // 36 %.
  return (
    <Gradient colors={ColorPalette.loginlinear} locations={[0, 0.64, 0.74, 0.83, 0.92, 1]} style={[styles.band, { paddingTop: top }]}>
      <View style={styles.skyline}>
        {skylines.map((index) => (
          <View key={index} style={styles.buildings}>
            <Picture name="skyline" width="100%" height="100%" />
          </View>
        ))}
      </View>
      <View style={styles.words}>
        <AppText color="white" role="heading" style={sizes.welcome}>
          Welcome!
        </AppText>
        <AppText color="white" style={[styles.promise, sizes.promise]}>
          To Tavro app, a step towards reducing paper work and an initiative towards go green.
        </AppText>
        <View style={styles.items}>
          {['Kelvo', 'Service', 'Go Kelvo'].map((item) => (
            <View key={item} style={styles.item}>
              <Icon name="arrow-right" size={16} color={ink.white} />
              <AppText color="white" style={sizes.item}>
                {item}
              </AppText>
            </View>
          ))}
        </View>
      </View>
    </Gradient>
  );
}

/**
 * Makes a text style whose line height follows the font size: 35 gives 49, and 15 gives 21. The
 * sizes below are computed once when the module loads, so they keep the window class found at that
 * moment.
 */
const text = (fontSize: number, fontWeight: '400' | '600' | '700') => ({ fontSize, lineHeight: fontSize * 1.4, fontWeight });

/** Font sizes by window class; the minimum is 11. */
const sizes = {
  wide: { welcome: text(35, '700'), promise: { ...text(28, '400'), marginTop: 10 }, item: text(25, '600'), lead: text(26, '400') },
  tall: { welcome: text(22, '700'), promise: { ...text(13, '600'), marginTop: 10 }, item: text(13, '600'), lead: text(13, '400') },
  compact: { welcome: text(15, '700'), promise: { ...text(11, '600'), marginTop: 5 }, item: text(11, '600'), lead: text(11, '400') },
}[windowClass];

/** A single one would reach up to the text on a tablet. */
const skylines = windowClass === 'wide' ? [0, 1] : [0];

/**
 * Each skyline picture is a quarter as high as it is wide. One picture across a width of 400 is
 * 100 high; across 800 it would be 200, but two side by side are 400 wide and 100 high each. The
 * band has a minimum height rather than a fixed one, so longer text can stretch it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.headercolor },
  content: { flexGrow: 1 },
  band: { minHeight: responsiveHeight(30) },
  skyline: { position: 'absolute', left: 0, right: 0, bottom: 0, flexDirection: 'row', opacity: 0.2 },
  buildings: { flex: 1, aspectRatio: 4 },
  words: { paddingTop: verticalscale(12), paddingBottom: space.card, paddingLeft: '15%', paddingRight: '5%' },
  promise: { letterSpacing: 0.6 },
  items: { flexDirection: 'row', flexWrap: 'wrap', gap: moderatescale(20), marginTop: space.card },
  item: { flexDirection: 'row', alignItems: 'center', gap: moderatescale(6) },
  strip: { flexGrow: 1, backgroundColor: surface.card, borderTopRightRadius: moderatescale(120) },
  lead: { color: '#595959', paddingTop: verticalscale(32), paddingLeft: '15%', paddingRight: '10%' },
  form: { paddingTop: verticalscale(20), paddingHorizontal: '15%', gap: moderatescale(14) },
  link: { ...textTarget, alignSelf: 'flex-end' },
});
