// The five level names, range, unit, last reading, and whether a reading is mandatory
const table = `
Chilled water   | Temperature | Supply    | Evaporator | Outlet   | 5   | 9   | °C   | 6.8   | yes
Chilled water   | Temperature | Return    | Evaporator | Inlet    | 10  | 14  | °C   | 12.1  | yes
Chilled water   | Pressure    | Discharge | Pump       | Gauge 2  | 2.5 | 4.5 | bar  | 3.6   | yes
Motor           | Current     | Phase R   | Starter    | Ammeter  | 0   | 180 | A    | 142   | no
Motor           | Voltage     | R to Y    | Starter    |          | 380 | 420 | V    | 402   | no
Energy          | Meter       | Total     |            |          |     |     | kWh  | 48213 | yes
                | Ambient     | Room      |            |          | -5  | 45  | °C   |       | no
Vibration velocity, drive end | Bearing | Horizontal | |     | 0   | 4.5 | mm/s | 0     | no
`;

/**
 * An empty cell has to become null, because Number would make it 0, and 0 is a real value here:
 * the vibration row has a last reading of 0, the ambient row has none.
 */
const numberOrNull = (text = '') => (text === '' ? null : Number(text));

/** The meter parameters of a log sheet. They are asked for by employee, so they are the same for every asset. */
export const meterParameters = table
  .trim()
  .split('\n')
  .map((line, index) => {
    // Cells 0 to 4 are the level names, and the five after them are taken apart below. The padding
    // only aligns the table, so it is trimmed.
    const cells = line.split('|').map((cell) => cell.trim());
    const [from, to, unit, last, mandatory] = cells.slice(5);
    // An empty level becomes null, except for MeterLevelName, which stays an empty string.
    const name = (level: number) => cells[level] || null;
    // The hundreds tell the level and the rest the row: level 1 in the third row gives 203. Ids
    // stay distinct while the table has fewer than 100 rows. An empty level has no id.
    const factor = (level: number) => (name(level) ? 100 * (level + 1) + index + 1 : null);
    return {
      DSMFactorSettingsDetailsIDPK: 900 + index,
      DSMMeterFormatIDPK: 41 + index,
      MeterLevelName: cells[0] ?? '',
      MeterLevelName1: name(1),
      MeterLevelName2: name(2),
      MeterLevelName3: name(3),
      MeterLevelName4: name(4),
      DSMMeasurableFactorID: factor(0),
      DSMMeasurableFactorID1: factor(1),
      DSMMeasurableFactorID2: factor(2),
      DSMMeasurableFactorID3: factor(3),
      DSMMeasurableFactorID4: factor(4),
      DSMRangeFrom: numberOrNull(from),
      DSMRangeTo: numberOrNull(to),
      Readings: unit,
      LastReading: numberOrNull(last),
      IsDSMMetReMandatory: mandatory === 'yes',
      Remarks: null,
    };
  });
