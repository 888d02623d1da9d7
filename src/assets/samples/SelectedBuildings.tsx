/*
 * Shows the first sample building with its contract, city and area above four tabs. The chosen
 * title decides which tab component is rendered. The filter sheet lies outside the tabs, so its
 * open state is kept here and the assets tab only asks for it through a callback.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ink, space, surface } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { FilterBottomsheet } from '@/shell/widgets/FilterBottomsheet';
import { Icon } from '@/shell/widgets/Icon';
import { Screen } from '@/shell/widgets/Screen';
import { ScrollPage } from '@/shell/widgets/ScrollPage';
import { Halves } from '@/shell/widgets/Tabs';
import { ValueLine } from '@/shell/widgets/ValueLine';

import { AssetsTab, FloorsTab, SpotsTab, WorkOrdersTab } from './buildingTabs';
import { buildings, categories, site } from './sampleData';

/**
 * `as const` keeps the titles as literal types. The tab state can thus hold only these four, and a
 * misspelt title in a comparison below does not compile.
 */
const tabs = (['Assets', 'Work Orders', 'Floors', 'Spot'] as const).map((title) => ({ id: title, title }));

/** A mock-up of one building, with fixed content. */
export function SelectedBuildings() {
  const [tab, setTab] = useState<(typeof tabs)[number]['id']>('Assets');
  const [isFiltering, setIsFiltering] = useState(false);
  // Takes the first entry, Tower A. The sample list is a constant tuple, so the compiler knows
  // that this entry exists.
  const [{ bname, sqfeet }] = buildings;
  // The key on ScrollPage makes React build a new one for each tab, so a tab starts at the top
  // instead of at the scroll position of the one before.
  return (
    <Screen title="Buildings" scrolls={false}>
      <View style={styles.building}>
        <View style={styles.names}>
          <AppText kind="strong">{bname}</AppText>
          <AppText color="quiet">{site.contract}</AppText>
          <View style={styles.city}>
            <AppText color="quiet">{site.city}</AppText>
            <Icon name="map-marker-outline" size={16} color={ink.yellow} />
          </View>
        </View>
        <ValueLine label="Sq.ft : " value={sqfeet} />
      </View>
      <Halves tabs={tabs} chosen={tab} onChoose={setTab} />
      <ScrollPage key={tab}>
        {tab === 'Assets' && <AssetsTab onFilter={() => setIsFiltering(true)} />}
        {tab === 'Work Orders' && <WorkOrdersTab />}
        {tab === 'Floors' && <FloorsTab />}
        {tab === 'Spot' && <SpotsTab />}
      </ScrollPage>
      <FilterBottomsheet showsheet={isFiltering} callbottomsheet={() => setIsFiltering(false)} categories={categories} />
    </Screen>
  );
}

/**
 * The names take up the free width of the row, which moves the area to its right end.
 */
const styles = StyleSheet.create({
  building: { flexDirection: 'row', gap: space.part, padding: space.sheet, paddingBottom: space.pair, backgroundColor: surface.card },
  names: { flex: 1, gap: space.pair },
  city: { flexDirection: 'row', alignItems: 'center', gap: space.pair },
});
