import { routeTable } from './routeTable';

/** The screens that can be opened. A phone has the code of all of them. */
export const useRouteTable = (): typeof routeTable => routeTable;
