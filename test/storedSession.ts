import { openSession, type Organisation } from '../tenant/organisation';

/** The storage entries of a signed-in session. `url` is the tenant's address. */
export function storedSession(organisation: Organisation, url: string, login = 'ravi') {
  const { person, session } = openSession(organisation, login);
  return Object.entries({
    userkey: `${url}${organisation.key}/`,
    Entitykey: organisation.key,
    Username: person.name,
    UserID: JSON.stringify(person.id),
    EmployeeID: JSON.stringify(person.employeeId),
    UserGroupID: String(person.groupId),
    ProductID: '1',
    IsKVDTech: String(person.kvdTechnician),
    FAImgMan: person.auditPhotos ? '1' : '0',
    SessionID: session,
  });
}
