import { Pressable, StyleSheet, View } from 'react-native';

import { sameId } from '@/shell/store/compare';
import type { EmployeeRow } from '@/shell/store/rows/materials';
import { space } from '@/shell/theme/look';
import { Chip } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { CheckBox } from '@/shell/widgets/ChoiceRow';
import { Gridview } from '@/shell/widgets/Gridview';
import { PagedList } from '@/shell/widgets/PagedList';

type Props = {
  /** Undefined until loaded. */
  rows: readonly EmployeeRow[] | undefined;
  chosen: readonly EmployeeRow[];
  onChoose(row: EmployeeRow): void;
  /** Allows multiple selection. */
  several?: boolean;
  disabled?: boolean;
  onRefresh?(): Promise<unknown>;
  /** Why the last request failed. */
  failure?: string;
};

/** A list of employees with checkboxes. */
export function EmployeeCandidates({ rows, chosen, onChoose, several = false, disabled = false, onRefresh, failure }: Props) {
  const isChosen = (row: EmployeeRow) => chosen.some(({ EmployeeIDPK }) => sameId(EmployeeIDPK, row.EmployeeIDPK));
  return (
    <PagedList
      rows={rows ?? []}
      keyOf={({ EmployeeIDPK }) => String(EmployeeIDPK)}
      renderRow={(row) => (
        <Candidate
          employee={row}
          chosen={isChosen(row)}
          role={several ? 'checkbox' : 'radio'}
          disabled={disabled}
          onPress={() => onChoose(row)}
        />
      )}
      loading={!rows}
      onRefresh={onRefresh}
      failure={failure}
      onRetry={onRefresh}
    />
  );
}

type CandidateProps = { employee: EmployeeRow; chosen: boolean; role: 'checkbox' | 'radio'; disabled: boolean; onPress(): void };

function Candidate({ employee, chosen, role, disabled, onPress }: CandidateProps) {
  const name = `${employee.FirstName ?? ''} ${employee.LastName ?? ''}`;
  const designation = employee.DesignationName?.trim();
  return (
    <Pressable role={role} aria-checked={chosen} accessibilityLabel={name.trim()} disabled={disabled} onPress={onPress}>
      <Card>
        <View style={styles.head}>
          {designation ? <Chip text={designation} color="green" /> : <View />}
          <CheckBox value={chosen} disabled={disabled} />
        </View>
        <Gridview title="Employee Name " specvalue={name} lines={3} />
        <Gridview title="Department Name " specvalue={employee.DepartmentName} />
      </Card>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: space.pair },
});
