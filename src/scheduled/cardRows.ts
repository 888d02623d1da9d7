import type { CardRow } from '@/workorders/lists/definition';

const contract: CardRow = { icon: { name: 'file-outline' }, title: ' Contract', column: 'ContractName' };
const location: CardRow = { icon: { name: 'map-marker-outline' }, title: ' Location', column: 'LocalityName' };

/** The cards of house-keeping and service-based work orders: contract and location, then the module's own rows. */
export const siteCards = (rows: readonly CardRow[]) => ({
  cardRows: [contract, location, ...rows],
  cardRowsOf: { all: [contract, { ...location, title: ' Location ' }, ...rows] },
});
