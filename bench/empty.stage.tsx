/*
 * Registers a minimal app with one screen, a text field above a button, inside the providers that
 * the UI library and the navigator need.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { useState } from 'react';
import { TextInput, View } from 'react-native';
import { Button, PaperProvider } from 'react-native-paper';
import { SafeAreaProvider } from 'react-native-safe-area-context';

/** Startup baseline: the smallest app that uses the same navigator and UI library. */
const Stack = createNativeStackNavigator();

/**
 * Removes spaces from the typed text, so "a b" becomes "ab". The startup benchmark waits for this
 * change as the sign that the field reacts.
 */
function First() {
  const [key, setKey] = useState('');
  return (
    <View>
      <TextInput value={key} onChangeText={(text) => setKey(text.replaceAll(' ', ''))} />
      <Button mode="contained">Submit</Button>
    </View>
  );
}

registerRootComponent(() => (
  <SafeAreaProvider>
    <PaperProvider>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="First" component={First} />
        </Stack.Navigator>
      </NavigationContainer>
    </PaperProvider>
  </SafeAreaProvider>
));
