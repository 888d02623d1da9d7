/*
 * Describes each pick list as plain data, so that one field component and one set of rules can
 * serve them all. `PickListField` asks for the rows by `kind` and stores a picked row or the typed
 * text in the fields named here. The functions in `rules.ts` read those fields back, together with
 * the work order's saved column, to get the value or a refusal, and `savePickLists` assigns the
 * lists to request slots. The execution lists copy the closing lists but replace both store
 * fields, so the two stages share vocabularies and flags while their entries stay apart.
 */
import type { Slots } from '@/shell/service';
import type { State } from '@/shell/store/initialState';
import type { Field } from '@/shell/store/reducer';
import type { Glyph } from '@/shell/widgets/Icon';

/**
 * These stems are spliced into store field names: `ActionCode` gives `CCMActionCodenames` and,
 * with the prefix, `ExecSearchActionCodedefault`. `Extract` keeps only the spellings that `Field`
 * really has, so a stem without a store field is dropped silently and the error appears at the
 * list that uses it.
 */
type Finding = 'ConditionOnArrival' | 'ComponentsAffected';
type Closing = 'ActionCode' | 'CarriedOut' | 'ConditionOnLeaving';

/** A text in its two forms; the site settings decide which one shows. */
type Wording = { optional: string; mandatory: string };

/** One of the tenant's vocabularies for describing a breakdown, and where its value is kept. */
export type PickList = {
  /**
   * Selects the vocabulary in the request. It is also the field's name and the first part of a
   * refusal, so the field and the refusal have to go on using the same text.
   */
  kind: string;
  /** Request slots besides the work order and the search text. */
  slots?(state: State): Slots;
  /**
   * Marks the chosen row in the sheet. The id is not what gets saved: `pickListValue` reads the
   * name column.
   */
  idColumn: string;
  /**
   * The saved value of a picked row comes from this column. It is a plain string, so the compiler
   * does not compare its spelling with the columns of the rows.
   */
  nameColumn: string;
  /** Holds the picked row as a list of one. */
  pickedField: Extract<Field, `${'' | 'Exec'}CCM${Finding | Closing | 'Observation' | 'Rootcause'}names`>;
  /**
   * Holds the search text exactly as typed, and counts only while no row is picked. The last two
   * names do not follow the pattern of the others and are therefore spelled out.
   */
  typedField: Extract<Field, `${'' | 'Exec'}Search${Finding | Closing}default` | 'ObservationSearchValue' | 'TypedRootCause'>;
  /** The work order's column with the value that was saved earlier. */
  savedColumn?: string;
  /** The value is sent with letters, digits and blanks only. */
  cleaned?: boolean;
  /**
   * Key in the site settings, where 0 switches on. With `{ RootCauseman: 0, RootCauseSel: 1 }` the
   * root cause must be filled, but the search text is not offered as its value.
   */
  mandatoryFlag: string;
  /**
   * Decides only whether the field stores what is typed. `pickListValue` does not look at it and
   * uses any text that `typedField` already holds.
   */
  freeTextFlag: string;
  /**
   * Shares its key with `placeholder`: the field works out `optional` or `mandatory` once and uses
   * it for both.
   */
  label: Wording;
  placeholder: Wording;
  /**
   * Also the title that `picksOf` returns beside each value, so a change here reaches further than
   * the sheet.
   */
  sheetTitle: string;
  icon: Glyph;
  /** Shown when the list is mandatory and has no value. */
  refusal: string;
};

/** The lists of the analysis screen, in the order in which they are shown and checked. */
export const analysisLists = {
  observation: {
    kind: 'CCMObservDet',
    idColumn: 'CCMObservIDPK',
    nameColumn: 'CCMObservName',
    pickedField: 'CCMObservationnames',
    typedField: 'ObservationSearchValue',
    savedColumn: 'CCMObservName',
    mandatoryFlag: 'ObservationMan',
    freeTextFlag: 'ObservationSel',
    label: { optional: 'Observation', mandatory: 'Observation *' },
    placeholder: { optional: 'Select Observation', mandatory: 'Select Observation *' },
    sheetTitle: 'Observation',
    icon: { font: 'awesome', name: 'pie-chart' },
    refusal: 'Observation details should not be empty',
  },
  rootCause: {
    kind: 'ROOTDIVISION',
    // Independent of the state, so the field's filter text is `{"p2":"1"}` each time and rows once
    // loaded are not dropped when other choices change.
    slots: () => ({ p2: '1' }),
    idColumn: 'CCMRootCauseIDPK',
    nameColumn: 'CCMRootCauseame',
    pickedField: 'CCMRootcausenames',
    typedField: 'TypedRootCause',
    cleaned: true,
    mandatoryFlag: 'RootCauseman',
    freeTextFlag: 'RootCauseSel',
    label: { optional: 'Root Cause', mandatory: 'Root Cause *' },
    placeholder: { optional: 'Select RootCause', mandatory: 'Select Root Cause *' },
    sheetTitle: 'Root Cause',
    icon: { font: 'awesome', name: 'cogs' },
    refusal: 'RootCause details should not be empty',
  },
  conditionOnArrival: {
    kind: 'CCMConOnArrivalDet',
    idColumn: 'CCMConOnArrivalIDPK',
    nameColumn: 'CCMConOnArrivalName',
    pickedField: 'CCMConditionOnArrivalnames',
    typedField: 'SearchConditionOnArrivaldefault',
    savedColumn: 'CCMConOnArrivalName',
    mandatoryFlag: 'ConditionsonArrivalMan',
    freeTextFlag: 'ConditionsonArrivalSel',
    label: { optional: 'Condition On Arrival', mandatory: 'Condition On Arrival *' },
    placeholder: { optional: 'Select Condition On Arrival', mandatory: 'Select Condition on Arrival*' },
    sheetTitle: 'Condition on Arrival',
    icon: { font: 'awesome', name: 'anchor' },
    refusal: 'condition on Arrival details  should not be empty',
  },
  componentsAffected: {
    kind: 'CCMCompAffctdDet',
    // Ties this list to the picked observation. Picking one with id 7 turns the filter text from
    // `{"p4":null}` into `{"p4":7}`, so rows cached under the old text are dropped when the sheet
    // opens. An observation that was only typed has no row and sends null, and `||` turns an empty
    // id into null too.
    slots: ({ CCMObservationnames: [observation] }) => ({ p4: observation?.CCMObservIDPK || null }),
    idColumn: 'CCMCompAffctdIDPK',
    nameColumn: 'CCMCompAffctdName',
    pickedField: 'CCMComponentsAffectednames',
    typedField: 'SearchComponentsAffecteddefault',
    // The service spells this column differently on the work order.
    savedColumn: 'CCMCompAffctName',
    mandatoryFlag: 'ComponentaffectedMan',
    freeTextFlag: 'ComponentaffectedSel',
    label: { optional: 'Components Affected', mandatory: 'Components Affected *' },
    placeholder: { optional: 'Select Components Affected', mandatory: 'Select Components Affected*' },
    sheetTitle: 'Components Affected',
    icon: { font: 'awesome', name: 'plus-square' },
    refusal: 'Components Affected details  should not be empty',
  },
} satisfies Record<string, PickList>;

/**
 * Fixes the three keys for both stages, because `closingSlots` puts either set into the slots p11,
 * p14 and p16 by these names.
 */
export type ClosingLists = Record<'actionCode' | 'carriedOut' | 'conditionOnLeaving', PickList>;

/** The lists of the analysis closing page. */
export const closingLists: ClosingLists = {
  actionCode: {
    kind: 'CCMActionCdDet',
    idColumn: 'CCMActionCdIDPK',
    nameColumn: 'CCMActionCdName',
    pickedField: 'CCMActionCodenames',
    typedField: 'SearchActionCodedefault',
    savedColumn: 'CCMActionCdName',
    mandatoryFlag: 'CorrectiveActionMan',
    freeTextFlag: 'CorrectiveActionsel',
    label: { optional: 'Action Code (Corrective)', mandatory: 'Action Code (Corrective)*' },
    placeholder: { optional: 'Select Action Code', mandatory: 'Select Action Code *' },
    sheetTitle: 'Action Code (Corrective)',
    icon: { font: 'awesome', name: 'exclamation-circle' },
    refusal: 'Action code (Corrective) details should not be empty',
  },
  carriedOut: {
    kind: 'CCMServCarrOutDet',
    idColumn: 'CCMServCarrOutIDPK',
    nameColumn: 'CCMServCarrOutName',
    pickedField: 'CCMCarriedOutnames',
    typedField: 'SearchCarriedOutdefault',
    savedColumn: 'CCMServCarrOutName',
    mandatoryFlag: 'ServiceCarriedoutMan',
    freeTextFlag: 'ServiceCarriedoutSel',
    label: { optional: 'Carried Out', mandatory: 'Carried Out *' },
    placeholder: { optional: 'Select Carried Out', mandatory: 'Select Carried Out *' },
    sheetTitle: 'Carried Out',
    icon: { font: 'awesome', name: 'retweet' },
    refusal: 'Carried Out details should not be empty',
  },
  conditionOnLeaving: {
    kind: 'CCMConOnLeavDet',
    idColumn: 'CCMConOnLeavIDPK',
    nameColumn: 'CCMConOnLeavName',
    pickedField: 'CCMConditionOnLeavingnames',
    typedField: 'SearchConditionOnLeavingdefault',
    savedColumn: 'CCMConOnLeavName',
    mandatoryFlag: 'ConditiononleavingMan',
    freeTextFlag: 'Conditiononleavingsel',
    label: { optional: 'Condition On Leaving', mandatory: 'Condition On Leaving * ' },
    placeholder: { optional: 'Select Condition on Leaving', mandatory: 'Select Condition on Leaving *' },
    sheetTitle: 'Condition On Leaving',
    icon: { font: 'awesome', name: 'soundcloud' },
    refusal: 'Condition On Leaving details should not be empty',
  },
};

/** The same three vocabularies on the execution screen, with its own store fields and wording. */
export const executionLists: ClosingLists = {
  actionCode: {
    ...closingLists.actionCode,
    pickedField: 'ExecCCMActionCodenames',
    typedField: 'ExecSearchActionCodedefault',
    sheetTitle: 'Action Code',
  },
  carriedOut: {
    ...closingLists.carriedOut,
    pickedField: 'ExecCCMCarriedOutnames',
    typedField: 'ExecSearchCarriedOutdefault',
    label: { optional: 'Carried Out', mandatory: 'Carried Out*' },
  },
  conditionOnLeaving: {
    ...closingLists.conditionOnLeaving,
    pickedField: 'ExecCCMConditionOnLeavingnames',
    typedField: 'ExecSearchConditionOnLeavingdefault',
    label: { optional: 'Condition On Leaving', mandatory: 'Condition On Leaving*' },
    placeholder: { optional: 'Select Condition On Leaving', mandatory: 'Select Condition On Leaving *' },
  },
};
