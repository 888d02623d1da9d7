import { routeTable } from './routeTable';

/** The available screens. Native builds have all of them from the start. */
export const useRouteTable = (): typeof routeTable => routeTable;
