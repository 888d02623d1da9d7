/*
 * Lets a user try links to other applications and two routes of this one. The number and the
 * message live in component state; sending checks the number, builds an address from both and
 * hands it to `open`, which the other external buttons use too. The map and home buttons stay in
 * the app and go through openRoute.
 */
import { useState } from 'react';
import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { alert, useBackKey } from '@/shell/dialogs';
import { goBack, openRoute } from '@/shell/navigation';
import { AppConfig } from '@/shell/tables/AppConfig';
import { space, surface } from '@/shell/theme/look';
import { Button } from '@/shell/widgets/Button';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { StatusBand } from '@/shell/widgets/StatusBand';

/**
 * openURL rejects when the address cannot be opened, for example because no application handles
 * it. The catch turns that into a message; without it the rejection would go unhandled.
 */
const open = (address: string, application: string) =>
  void Linking.openURL(address).catch(() => alert(`Make sure that ${application} is installed on your device`));

/** A test page for links to other applications. */
export function Callapp() {
  // The bottom inset is added to the scroll padding, so the last button can be scrolled clear of
  // the system's area.
  const { bottom } = useSafeAreaInsets();
  const [number, setNumber] = useState('');
  const [message, setMessage] = useState('Please see the tutorials at https://tutorials.example');
  useBackKey(goBack);

  const sendMessage = () => {
    // The number is entered without a country code, because the link below puts 91 before it:
    // 1234567890 becomes phone=911234567890.
    if (number.length !== 10) return void alert('Please enter a correct messenger number');
    // Encoding keeps a & in the message from starting a new parameter: 'a & b' travels as
    // a%20%26%20b.
    open(`${AppConfig.MessageLink}?text=${encodeURIComponent(message)}&phone=91${encodeURIComponent(number)}`, 'the messenger');
  };

  return (
    <View style={styles.page}>
      <StatusBand />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={[styles.column, { paddingBottom: bottom + space.sheet }]}>
        <Mytextinput title="Messenger number" value={number} onChangeText={setNumber} keyboardType="numeric" />
        <Mytextinput title="Message" value={message} onChangeText={setMessage} multiline />
        <Button title="Send message" onPress={sendMessage} />
        <Button title="open Kelvo helpdesk" kind="second" onPress={() => open(AppConfig.HelpdeskPage, 'the store')} />
        <Button title="open morvin b2c" kind="second" onPress={() => open('Morvinb2c://', 'Morvin')} />
        <Button title="open map" kind="second" onPress={() => openRoute('map')} />
        <Button title="open home" kind="second" onPress={() => openRoute('home')} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: surface.card },
  column: { padding: space.sheet, gap: space.card },
});
