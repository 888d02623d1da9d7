import { registerRootComponent } from 'expo';

import { App } from '@/shell/App';
import { navigation, openRoute } from '@/shell/navigation';

// For the modules that no tile opens: `?route=HKHome` or `?route=IncidentListItem` opens one as soon as the user reaches home.
const route = new URLSearchParams(location.search).get('route') as 'HKHome' | 'IncidentListItem' | null;

const unsubscribe = navigation.addListener('state', () => {
  if (navigation.getCurrentRoute()?.name !== 'home') return;
  unsubscribe();
  if (route) openRoute(route);
});

registerRootComponent(App);
