/*
 * Shows the sample buildings as cards under a search strip and two tabs. The screen's state is
 * local: the search text, the chosen tab and whether the filter sheet is open. Pressing a card
 * opens the page of a single building.
 */
import { useState } from 'react';

import { alert } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { FilterBottomsheet } from '@/shell/widgets/FilterBottomsheet';
import { Footerview } from '@/shell/widgets/Footerview';
import { IconButton } from '@/shell/widgets/IconButton';
import { Screen } from '@/shell/widgets/Screen';
import { ScrollPage } from '@/shell/widgets/ScrollPage';
import { Tabs } from '@/shell/widgets/Tabs';

import { SearchStrip } from '../SearchStrip';
import { SummaryCard } from '../SummaryCard';
import { buildings, categories, site } from './sampleData';

/**
 * The id is the index, so the initial segment 0 means 'List View'.
 */
const segments = ['List View', 'Map View'].map((title, id) => ({ id, title }));

/** A mock-up of the building list, with fixed content. */
export function NewBuildings() {
  // The text feeds only the search field; the cards stay the same whatever is typed.
  const [search, setSearch] = useState('');
  const [segment, setSegment] = useState(0);
  const [isFiltering, setIsFiltering] = useState(false);
  // The screen's own scrolling is off because ScrollPage scrolls the cards, while the strip and
  // the tabs stay above them. The building name is the key of its card, so names must be unique in
  // the sample data.
  return (
    <Screen title="Buildings" scrolls={false} footer={<Footerview title="Buildings" />}>
      <SearchStrip onBlue placeholder="Search by work order" value={search} onChangeText={setSearch} onFilter={() => setIsFiltering(true)}>
        <IconButton icon={{ name: 'plus' }} label="Add building" onBlue onPress={() => alert('addnew')} />
      </SearchStrip>
      <Tabs tabs={segments} chosen={segment} onChoose={setSegment} />
      <ScrollPage>
        {buildings.map(({ bname, sqfeet, floor, spot }) => (
          <SummaryCard
            key={bname}
            name={bname}
            lines={[site.contract, site.city]}
            values={{ 'Sq.ft : ': sqfeet, 'Floor : ': floor, 'Spot : ': spot }}
            label={bname}
            onPress={() => openRoute('SelectedBuildings')}
          />
        ))}
      </ScrollPage>
      <FilterBottomsheet showsheet={isFiltering} callbottomsheet={() => setIsFiltering(false)} categories={categories} />
    </Screen>
  );
}
