/*
 * Builds one staff list per organisation from its unlocked people followed by a fixed set of
 * colleagues, and answers it in three shapes: one employee by id, plain rows without the position,
 * and the positions of those who have one. The three readers start from the same list, so a locked
 * person is missing from all of them. Ids are partly numbers and partly strings, so each
 * comparison converts them first.
 */
import { rows } from '../answers';
import { BadRequest, type Module, type Slot } from '../module';
import { perOrganisation, type Organisation } from '../organisation';

/**
 * LastName is null for a colleague without one, but an empty string for a person whose name is a
 * single word, so readers have to cope with both.
 */
export type Employee = {
  EmployeeIDPK: number | string;
  FirstName: string;
  LastName: string | null;
  DepartmentName: string | null;
  DesignationName: string;
  /** The last known position, if shared. */
  position?: readonly [latitude: string, longitude: string];
};

/**
 * These rows are appended to the list of every organisation, so their ids must not clash with
 * those of its people.
 */
const colleagues: readonly Employee[] = [
  {
    EmployeeIDPK: 1101,
    FirstName: 'SUNITA',
    LastName: 'RAO',
    DepartmentName: 'HVAC',
    DesignationName: 'Senior Technician',
    position: ['25.277214', '55.300871'],
  },
  {
    EmployeeIDPK: '1102',
    FirstName: 'JOSEPH',
    LastName: 'MUTUA',
    DepartmentName: 'Electrical',
    DesignationName: 'Electrician',
    position: ['25.259811', '55.317320'],
  },
  {
    EmployeeIDPK: 1103,
    FirstName: 'LIN',
    LastName: null,
    DepartmentName: 'Plumbing',
    DesignationName: 'Plumber',
    position: ['25.271902', '55.308455'],
  },
  { EmployeeIDPK: 1104, FirstName: 'ANA PAULA', LastName: 'FERREIRA DOS SANTOS', DepartmentName: null, DesignationName: 'Lift Engineer' },
  {
    EmployeeIDPK: 1105,
    FirstName: 'OMAR',
    LastName: 'HADDAD',
    DepartmentName: 'Fire and Safety',
    DesignationName: 'Fire Systems Inspector',
    position: ['', ''],
  },
  { EmployeeIDPK: 1106, FirstName: 'PRIYA', LastName: 'MENON', DepartmentName: 'HVAC', DesignationName: 'Technician' },
  { EmployeeIDPK: 1107, FirstName: 'PRIYA', LastName: 'SHAH', DepartmentName: 'Electrical', DesignationName: 'Helper' },
];

/**
 * The key is the login. A login without an entry gets an undefined position and so no row in
 * EMPGPS.
 */
const lastSeen: Record<string, Employee['position']> = {
  ravi: ['25.276301', '55.301877'],
  meera: ['25.274150', '55.298020'],
  tomasz: ['25.260902', '55.314017'],
};

/** An organisation's field staff, with or without an app login. */
const employees = perOrganisation(({ people }: Organisation): readonly Employee[] => [
  ...people
    .filter(({ locked }) => !locked)
    .map(({ employeeId, name, login, kvdTechnician }) => {
      // Only the first space divides the name: "A B C" gives the first name "A" and the last name
      // "B C".
      const [FirstName = name, ...rest] = name.split(' ');
      return {
        EmployeeIDPK: employeeId,
        FirstName,
        LastName: rest.join(' '),
        DepartmentName: 'Field Service',
        DesignationName: kvdTechnician ? 'Lead Technician' : 'Technician',
        position: lastSeen[login],
      };
    }),
  ...colleagues,
]);

/** Finds an employee by id; an unknown id is a bad request. */
export function employeeOf(organisation: Organisation, id: Slot): Employee {
  // The app stores ids as JSON strings and sends some of them that way.
  const found = employees(organisation).find(({ EmployeeIDPK }) => String(EmployeeIDPK) === String(id).replaceAll('"', ''));
  // Quotes are removed for the comparison only, so the message shows the id just as it came.
  if (!found) throw new BadRequest(`There is no employee ${id}`);
  return found;
}

/** Everybody, as the lists of candidates answer them. */
export const staffOf = (organisation: Organisation) => employees(organisation).map(({ position: _position, ...row }) => row);

/** Everybody but the one who asks. */
export const colleaguesOf = (organisation: Organisation, employeeId: number | undefined) =>
  rows(staffOf(organisation).filter(({ EmployeeIDPK }) => Number(EmployeeIDPK) !== employeeId));

export const employeePositions: Module = {
  queries: {
    // The test is for a position, not for its content: a pair of empty strings still gives a row
    // with empty coordinates. Trimming removes the space that a null last name would leave, so LIN
    // is answered without one.
    EMPGPS: (_slots, { organisation }) =>
      rows(
        employees(organisation).flatMap(({ FirstName, LastName, position }) =>
          position
            ? [{ EmployeeName: `${FirstName} ${LastName ?? ''}`.trim(), EmpGPSLatitude: position[0], EmpGPSLongtitude: position[1] }]
            : [],
        ),
      ),
  },
};
