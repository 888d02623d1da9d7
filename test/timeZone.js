// Tests and the sample tenant's data depend on the day, so midnight must not pass during a run: it starts between 5 and
// 6 am in this time zone. Not earlier, because some of today's sample jobs were due four hours ago.
const hoursWest = ((new Date().getUTCHours() - 5 + 36) % 24) - 12;
process.env.TZ = `Etc/GMT${hoursWest < 0 ? '' : '+'}${hoursWest}`;
