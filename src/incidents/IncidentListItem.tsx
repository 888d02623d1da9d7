/*
 * Shows one page of registered incidents with a search strip and leads to the form for a new one.
 * Rows come from the registry through usePages, which holds the search text and the answered rows.
 * A change of CCMComplaintReload in the store clears the search and so loads the list again.
 */
import { StyleSheet, View } from 'react-native';

import { usePages } from '@/shell/hooks/usePages';
import { goBack, openRoute } from '@/shell/navigation';
import { RefreshSessionToken } from '@/shell/service/token';
import { useWatch } from '@/shell/store';
import type { IncidentRow } from '@/shell/store/rows/incidents';
import { ink, radius, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';
import { PagedList } from '@/shell/widgets/PagedList';
import { Screen } from '@/shell/widgets/Screen';
import { SearchStrip } from '@/shell/widgets/SearchStrip';
import { SectionTitle } from '@/shell/widgets/SectionTitle';

import { LoadIncidents } from './requests';

/** The first 20 incidents of the registry. Next starts a new one. */
export function IncidentListItem() {
  // The page number is dropped because LoadIncidents asks for page 1 with 20 rows whatever is
  // passed. A second request would bring the same rows again, which is why the list below also
  // gets no onEnd.
  const pages = usePages<IncidentRow>({ ask: (_page, search) => LoadIncidents(search), idColumn: 'IncidentCode', loadsOnMount: false });

  // The token refresh is started but not awaited, so the list does not wait for it.
  useWatch(['CCMComplaintReload'], () => {
    void RefreshSessionToken();
    // Reloads without the search text, which could hide a newly registered incident.
    pages.setSearch('');
  });

  // The key remounts the list when an answer for another search arrives, so the new rows start at
  // the top. A row without an IncidentCode falls back to its position in the rows, because a React
  // key must differ between siblings.
  return (
    <Screen title="Incident" scrolls={false} footer={<BackNextBar onBack={goBack} onNext={() => openRoute('Incidentdetails')} />}>
      <SearchStrip placeholder="Search by incident type" value={pages.search} onSearch={pages.setSearch} />
      <PagedList
        key={pages.answeredSearch}
        {...pages.list}
        onEnd={undefined}
        label="Incidents"
        header={<SectionTitle inList title="Incident List" icon={{ name: 'calendar-month-outline' }} />}
        keyOf={(row) => String(row.IncidentCode ?? pages.rows.indexOf(row))}
        renderRow={(row) => (
          <Card>
            <View style={styles.date}>
              <AppText kind="strong" color="white">
                {row.IncidentDate}
              </AppText>
            </View>
            <Gridview icon={{ name: 'bookmark-outline' }} title=" Incident Code" specvalue={row.IncidentCode} />
            <Gridview icon={{ name: 'tag-outline' }} title="Incident Type" specvalue={row.IncidentTypeName} lines={2} />
          </Card>
        )}
      />
    </Screen>
  );
}

/**
 * The negative margin draws the green band outwards by space.card, and the same amount returns as
 * horizontal padding, so the date keeps its distance from the card's edge. marginBottom overrides
 * the negative margin on that side, or the rows below would slide under the band.
 */
const styles = StyleSheet.create({
  date: {
    margin: -space.card,
    marginBottom: space.part,
    paddingVertical: space.pair,
    paddingHorizontal: space.card,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: ink.green,
  },
});
