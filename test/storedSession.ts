import { openSession } from '../tenant/organisation';
import type { createTenant } from '../tenant/service';

/** What a sign-in leaves on the device. `url` is where the tenant runs. */
export function storedSession(
  { organisations }: Pick<ReturnType<typeof createTenant>, 'organisations'>,
  url: string,
  login = 'ravi',
  key = 'north',
) {
  const found = organisations.get(key);
  if (!found) throw new Error(`No organisation ${key}`);
  const { person, session } = openSession(found.organisation, login);
  return Object.entries({
    userkey: `${url}${key}/`,
    Entitykey: key,
    Username: person.name,
    UserID: JSON.stringify(person.id),
    EmployeeID: JSON.stringify(person.employeeId),
    UserGroupID: String(person.groupId),
    ProductID: '1',
    IsKVDTech: String(person.kvdTechnician),
    SessionID: session,
  });
}
