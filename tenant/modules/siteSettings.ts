import { rows } from '../answers';
import { BadRequest, type Module, type Slots } from '../module';
import { perOrganisation } from '../organisation';

/** In each flag 0 means yes: "…Man" makes a pick list mandatory, "…Sel" lets it accept typed text. */
const allMandatory: Slots = {
  ObservationMan: 0,
  ObservationSel: 0,
  RootCauseman: '0',
  RootCauseSel: '0',
  ConditionsonArrivalMan: 0,
  ConditionsonArrivalSel: 1,
  ComponentaffectedMan: 0,
  ComponentaffectedSel: 0,
  CorrectiveActionMan: 0,
  CorrectiveActionsel: 1,
  ServiceCarriedoutMan: 0,
  ServiceCarriedoutSel: 0,
  ConditiononleavingMan: '0',
  Conditiononleavingsel: 1,
  PPMCorrectAction: true,
  SelfdeclarationPPm: 1,
};

const optionalRowsOnly: Slots = {
  ...Object.fromEntries(Object.keys(allMandatory).map((flag) => [flag, 1])),
  PPMCorrectAction: false,
  SelfdeclarationPPm: 0,
};

/** Northgate requires every pick list and accepts typed text in four; Harbour requires none and takes listed rows only. */
export const siteSettings = perOrganisation(({ key }): Slots => ({ ...(key === 'harbour' ? optionalRowsOnly : allMandatory) }));

export const siteSettingQueries: Module = {
  queries: {
    STATUSSETTINGID: (slots, { organisation }) => {
      if (slots.p1 !== null) throw new BadRequest('The site settings take no arguments');
      return rows([siteSettings(organisation)]);
    },
  },
};
