import { registerRootComponent } from 'expo';

import { App } from '@/shell/App';
import type { RouteName } from '@/shell/navigation/routes';
import { routeTable } from '@/shell/navigation/routeTable';

const route = (new URLSearchParams(location.search).get('route') ?? 'HKHome') as RouteName;

/** No tile leads to the janitor home, so this build starts there, above home. It needs a signed-in user. `?route=` opens another one. */
registerRootComponent(() => <App routes={routeTable} start={[{ name: 'home' }, { name: route }]} />);
