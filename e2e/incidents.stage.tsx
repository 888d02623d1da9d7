import { registerRootComponent } from 'expo';

import { App } from '@/shell/App';
import { navigation, openRoute } from '@/shell/navigation';

// No tile opens the incidents, so this entry file opens their list as soon as the user reaches home.
const unsubscribe = navigation.addListener('state', () => {
  if (navigation.getCurrentRoute()?.name !== 'home') return;
  unsubscribe();
  openRoute('IncidentListItem');
});

registerRootComponent(App);
