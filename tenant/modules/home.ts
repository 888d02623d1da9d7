/*
 * Answers the start screen: the menu with the caller's rights, a technician's breakdown work by
 * step, the number of open inspections, and the rating scale. Each answer is worked out at the
 * time of the call from the organisation's data, narrowed by the signed-in person or by the
 * employee id in p1. That id is compared as text, since it may come as a number or as a string.
 */
import { rows } from '../answers';
import type { Module } from '../module';
import { perOrganisation } from '../organisation';
import { workOrders } from './breakdown/data';
import { inspectionsOf } from './inspection/data';

/** The home menu, in the order in which the customer's administrator listed it. */
const menu = [
  { MenuID: 1, ATRModName: 'Work Orders' },
  { MenuID: 2, ATRModName: 'Facility Auditing Maintenance' },
  { MenuID: 3, ATRModName: 'House Keeping Maintenance' },
  { MenuID: 4, ATRModName: 'ServiceBased Maintenance' },
  { MenuID: 5, ATRModName: 'Assets' },
  { MenuID: 6, ATRModName: 'Arrived At Site' },
  { MenuID: 7, ATRModName: 'Inspection' },
  { MenuID: 8, ATRModName: 'Customer Acknowledge' },
  { MenuID: 9, ATRModName: 'Scan To GetAsset Details', IsTools: 1 },
  { MenuID: 10, ATRModName: 'Locate New WorkOrder', IsTools: 1 },
  { MenuID: 11, ATRModName: 'My Activity', IsTools: 1 },
];

/** The rating scale: ten stars at Northgate, five elsewhere. */
const ratings = perOrganisation(({ key }) => (key === 'north' ? '10' : 5));

/** The home queries: tiles, counts and the rating scale. */
export const home: Module = {
  queries: {
    // Permitted modules come first. The app reads the third row as the breakdown right.
    MODULERIGHTS: (_slots, { person }) =>
      rows(
        menu
          .map((item) => ({
            AdminTavroRightsIDPK: 500 + item.MenuID,
            IsTools: 0,
            ...item,
            IsTavroRights: person?.menus.includes(item.MenuID) ?? false,
          }))
          .sort((one, other) => Number(other.IsTavroRights) - Number(one.IsTavroRights)),
      ),
    // An order counts once, by its execution if it has one and by its analysis otherwise. The
    // stage is picked before the employee is compared, so an order that has moved on to execution
    // no longer counts for the technician who analysed it.
    techcount: ({ p1 }, { organisation }) => {
      const steps = workOrders(organisation)
        .map(({ analysis, execution }) => execution ?? analysis)
        .filter(({ employeeId }) => String(employeeId) === String(p1))
        .map(({ step }) => step);
      // Steps of assigned, accepted and working give TechOpen 2, TechWIP 1 and zero for the rest.
      const count = (...wanted: typeof steps) => steps.filter((step) => wanted.includes(step)).length;
      // A technician without any order gets no row at all, not a row of zeros.
      if (steps.length === 0) return rows([]);
      return rows([
        { TechOpen: count('assigned', 'accepted'), TechWIP: count('working'), TechClosed: count('closed'), TechSB: count('standby') },
      ]);
    },
    INSPECTIONCOUNT: ({ p1 }, { organisation }) => {
      // Log sheets and operation statuses count together here, and none still gives a row with 0.
      const due = inspectionsOf(organisation).filter(({ employeeId, status }) => String(employeeId) === String(p1) && status === 'OPEN');
      return rows([{ INSPECTIONCOUNT: due.length }]);
    },
  },
  paths: {
    'ratings/': { method: 'GET', headers: 'none', answer: ({ organisation }) => rows([{ Ratings: ratings(organisation) }]) },
  },
};
