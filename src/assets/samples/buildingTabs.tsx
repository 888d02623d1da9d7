/*
 * Provides the contents of the four tabs of the sample building, each drawn from its own list in
 * the sample data. Buttons either open another route or show an alert. The assets tab alone has
 * state, its search text, and it passes a press on the filter up to its parent.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { alert } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { margin, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Chip, StatusBadge } from '@/shell/widgets/Badge';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';
import { ValueLine } from '@/shell/widgets/ValueLine';

import { MapLocator } from '../MapLocator';
import { SearchStrip } from '../SearchStrip';
import { SummaryCard } from '../SummaryCard';
import { assets, floors, spots, workOrders } from './sampleData';

/**
 * Gives a row of buttons the page margin when it stands outside a card. The assets tab does
 * without it, as its buttons are inside one.
 */
const Actions = ({ children }: { children: ReactNode }) => (
  <View style={styles.actions}>
    <ButtonRow>{children}</ButtonRow>
  </View>
);

/**
 * The filter sheet belongs to the parent, so only the press is reported.
 */
export function AssetsTab({ onFilter }: { onFilter(): void }) {
  // Lives as long as the tab is shown: switching to another tab and back starts with an empty
  // search.
  const [search, setSearch] = useState('');
  // The two text lines and the picture are the same for each unit; only name, floor and spot come
  // from the data.
  return (
    <>
      <Card apart>
        <SearchStrip placeholder="Search by assets" value={search} onChangeText={setSearch} onFilter={onFilter} />
        <ButtonRow>
          <Button title="Add Asset" onPress={() => openRoute('NewAssets')} />
          <Button title="High Priority" kind="second" onPress={() => alert('HighPriority')} />
        </ButtonRow>
      </Card>
      {assets.map(({ id, bname, floor, spot }) => (
        <SummaryCard
          key={id}
          picture="air-conditioner"
          name={bname}
          lines={['Air conditioning', 'Wall mounted']}
          values={{ 'Floor : ': floor, 'Spot : ': spot }}
        >
          <MapLocator />
        </SummaryCard>
      ))}
    </>
  );
}

/**
 * The badge is red for the exact text 'Open' and green for any other status, so the four sample
 * orders show two of each. The word 'Today' is fixed and does not depend on the date beside it.
 * The order number is the key of the card and must be unique.
 */
export const WorkOrdersTab = () => (
  <>
    <Actions>
      <Button title="Add Work Order" onPress={() => alert('Add Workorders')} />
    </Actions>
    {workOrders.map(({ wono, date, status, assetno, division, building, contract }) => (
      <Card key={wono}>
        <Chip text={`Today, ${date}`} color="green" />
        <View style={styles.heading}>
          <AppText kind="strong" style={styles.number}>{` W.O NO: ${wono}`}</AppText>
          <StatusBadge text={status} color={status === 'Open' ? 'red' : 'green'} />
        </View>
        <Gridview title="Asset Tag No " specvalue={assetno} />
        <Gridview title="Division " specvalue={division} />
        <Gridview title="Building " specvalue={building} />
        <Gridview title="Contract " specvalue={contract} />
      </Card>
    ))}
  </>
);

/**
 * In this list `spot` is the number of spots on the floor, 2 for Ground and 12 for a level.
 */
export const FloorsTab = () => (
  <>
    <Actions>
      <Button title="Add Floor" onPress={() => alert('Add Floor')} />
    </Actions>
    {floors.map(({ id, bname, sqfeet, spot }) => (
      <SummaryCard key={id} name={bname} values={{ 'Sq.ft : ': sqfeet, 'Spot : ': spot }} />
    ))}
  </>
);

/**
 * Here `spot` is a code such as L1-DR-01, not a number of spots as in the floors tab. The
 * additional information is passed as a child, which puts it into the card beside the labelled
 * values.
 */
export const SpotsTab = () => (
  <>
    <Actions>
      <Button title="Add Spot" onPress={() => openRoute('NewSpots')} />
      <Button title="Select Floor" kind="second" onPress={() => alert('Select Floor')} />
    </Actions>
    {spots.map(({ id, bname, floor, spot, addinfo }) => (
      <SummaryCard key={id} name={bname} values={{ 'Floor : ': floor, 'Spot : ': spot }}>
        <ValueLine label="Additional Info : " value={addinfo} />
      </SummaryCard>
    ))}
  </>
);

/**
 * The order number takes the free width, so the status badge sits at the right end of the heading.
 */
const styles = StyleSheet.create({
  actions: { marginHorizontal: margin },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.part, marginVertical: space.pair },
  number: { flex: 1 },
});
