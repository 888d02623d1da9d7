/*
 * Collects a period, a contract and a location in one state object and opens the counts page with
 * them as a search. The fields build on each other: the To Date is checked against the From Date,
 * and the locations are asked for by contract. A missing or wrong value is refused with the
 * field's name and a reason, and the form stays as it was.
 */
import { endOfDay } from 'date-fns/endOfDay';
import { startOfDay } from 'date-fns/startOfDay';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { wait } from '@/platform/wait';
import { alert, refuse } from '@/shell/dialogs';
import { LookupField } from '@/shell/lookups/LookupField';
import { openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import type { Id } from '@/shell/store/records';
import { space } from '@/shell/theme/look';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { Screen } from '@/shell/widgets/Screen';

import { LoadLocationList } from '../requests';
import { DayField } from './DayField';

type Choice = { id: Id; name: string };
/**
 * A part is undefined until it is chosen. `from` holds the first moment of its day and `to` the
 * last, so the period includes both days in full.
 */
type Form = { from?: Date; to?: Date; contract?: Choice; location?: Choice };

const showReason = (reason: string) => alert('Alert', reason);

/** Asks for the period and the place whose closed work orders are to be acknowledged. */
export function CAFindClosedWO() {
  const [form, setForm] = useState<Form>({});
  const { from, to, contract, location } = form;
  // Merges into the form of the current render, so a second call in the same event would undo the
  // first. Parts that change together go in one call: a new From Date also sets `to` to undefined,
  // because the old To Date was checked against the old From Date.
  const change = (part: Form) => setForm({ ...form, ...part });

  // `from` is at midnight, so the same day is accepted. With a From Date of the 5th, 10:30 on the
  // 5th passes and is stored as 23:59:59.999, while 10:30 on the 4th is refused.
  const chooseTo = (day: Date) => {
    if (!from) return void refuse(['from', 'Kindly select the From Date'], showReason);
    if (day < from) return void refuse(['to', 'To Date should be greater than From Date'], showReason);
    change({ to: endOfDay(day) });
  };

  // The location list is asked for with the contract's id, so this answers false, after giving the
  // reason, until there is a contract.
  const canChooseLocation = () => {
    if (!contract) refuse(['contract', 'Kindly select the contract'], showReason);
    return contract !== undefined;
  };

  // Checks the fields in the order of the form and stops at the first missing one, so the user
  // gets one reason at a time. After the four checks the compiler knows that the values are there.
  const ShowAcknowledgeCounts = () => {
    if (!from) return void refuse(['from', 'Kindly select the From Date'], showReason);
    if (!to) return void refuse(['to', 'Kindly select the To Date'], showReason);
    if (!contract) return void refuse(['contract', 'Kindly select the Contract'], showReason);
    if (!location) return void refuse(['location', 'Kindly select the Location'], showReason);
    const search = { Contract: contract.id, Location: location.id, FromDate: formatDateTime(from), ToDate: formatDateTime(to) };
    // Emptying the form would bring back the red mark of a field that was refused before.
    refuse(undefined);
    openRoute('CAWOAcknowledgement', { CACountFindList: [search] });
    // `search` was built from the old values, so emptying the form does not change what the counts
    // page received.
    setForm({});
  };

  return (
    <Screen
      title="Customer Acknowledge"
      // Only shows the spinner: the pick lists load each time they open.
      onRefresh={() => wait(2000)}
      footer={<Footer title="Show" nextBtn={ShowAcknowledgeCounts} />}
    >
      <Card apart>
        <View style={styles.period}>
          <DayField
            name="from"
            label="Select From Date *"
            value={from}
            onChoose={(day) => change({ from: startOfDay(day), to: undefined })}
          />
          <DayField name="to" label="Select To Date *" value={to} onChoose={chooseTo} />
        </View>
        <LookupField
          name="contract"
          label="Contract *"
          placeholder="Select Contract"
          value={contract?.name}
          onClear={() => change({ contract: undefined, location: undefined })}
          title="Contract"
          search="service"
          searchPlaceholder="Search..."
          ask={(_page, search) => LoadLocationList('ContractIDPK', search)}
          idColumn="ContractIDPK"
          nameColumn="ContractName"
          chosen={contract?.id}
          onChoose={(row) => change({ contract: { id: row.ContractIDPK as Id, name: String(row.ContractName ?? '') } })}
        />
        <LookupField
          name="location"
          label="Location *"
          placeholder="Select Location"
          value={location?.name}
          onOpen={canChooseLocation}
          onClear={() => change({ location: undefined })}
          title="Location"
          search="service"
          searchPlaceholder="Search..."
          ask={(_page, search) => LoadLocationList('LocalityIDPK', search, contract?.id)}
          idColumn="LocalityIDPK"
          nameColumn="LocalityName"
          chosen={location?.id}
          onChoose={(row) => change({ location: { id: row.LocalityIDPK as Id, name: String(row.LocalityName ?? '') } })}
        />
      </Card>
    </Screen>
  );
}

const styles = StyleSheet.create({ period: { flexDirection: 'row', gap: space.cards } });
