import { registerRootComponent } from 'expo';

import { App } from '@/shell/App';
import { routeTable } from '@/shell/navigation/routeTable';

/** No tile leads to the janitor home, so this build starts there, above home. It needs a signed-in user. */
registerRootComponent(() => <App routes={routeTable} start={[{ name: 'home' }, { name: 'HKHome' }]} />);
