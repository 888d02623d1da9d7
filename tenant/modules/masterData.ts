/*
 * Derives the divisions, their disciplines and the priorities once, as rows with ids, and offers
 * the first two as searchable, paged lists. Names are the source and ids follow from position, so
 * divisionId and disciplineId can translate a name back.
 */
import type { Module } from '../module';
import { like, paged } from '../select';
import { divisions } from './assets/data';

/**
 * Ids count from 21 in the order of the divisions object; reordering it would change them and the
 * discipline ids built on them.
 */
export const divisionRows = Object.values(divisions).map((DivisionName, index) => ({ DivisionIDPK: 21 + index, DivisionName }));

export const divisionId = (name: unknown) => divisionRows.find(({ DivisionName }) => DivisionName === name)?.DivisionIDPK ?? null;

const disciplinesByDivision = {
  [divisions.hvac]: ['Mechanical', 'Controls', 'General'],
  [divisions.electrical]: ['Electrical', 'Extra Low Voltage', 'General'],
  [divisions.fire]: ['Fire and Safety', 'General'],
  [divisions.lifts]: ['Electrical', 'Mechanical', 'General'],
  [divisions.water]: ['Public Health', 'General'],
};

/**
 * Division 21 numbers its disciplines 211, 212 and so on, which leaves room for ten before the
 * next division's ids begin.
 */
export const disciplineRows = divisionRows.flatMap(({ DivisionIDPK, DivisionName }) =>
  (disciplinesByDivision[DivisionName] ?? []).map((DisciplineName, index) => ({
    DisciplineIDPK: DivisionIDPK * 10 + index + 1,
    DisciplineName,
    DivisionID: DivisionIDPK,
  })),
);

/**
 * The division is needed because a name such as General occurs in several. An unknown division or
 * name gives null.
 */
export const disciplineId = (division: unknown, name: unknown) =>
  disciplineRows.find(({ DivisionID, DisciplineName }) => DivisionID === divisionId(division) && DisciplineName === name)?.DisciplineIDPK ??
  null;

export const priorityRows = ['Emergency - Life Safety', 'High', 'Medium', 'Low'].map((PriorityName, index) => ({
  PriorityIDPK: index + 1,
  PriorityName,
}));

/** Lists that several forms choose from. */
export const masterData: Module = {
  queries: {
    DIVISIONIDPK: (slots) => paged(like(divisionRows, slots.p6, ['DivisionName']), slots),
    DisciplineIDPK: (slots) => {
      // Without a division in p7 the disciplines of all divisions are listed.
      const ofDivision = disciplineRows.filter(({ DivisionID }) => slots.p7 === null || String(DivisionID) === String(slots.p7));
      return paged(like(ofDivision, slots.p6, ['DisciplineName']), slots);
    },
  },
};
