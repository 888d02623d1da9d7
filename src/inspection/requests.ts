/*
 * Runs the inspection queries with the stored employee ID as their one parameter; the kind
 * supplies the query names.
 */
import { readStored } from '@/platform/storage';
import { commonSelect } from '@/shell/service';
import type { Id, InspectionWorkOrderRow } from '@/shell/store/records';

import type { InspectionKind } from './kind';

export type CountRow = { TechClosed?: Id | null; TechAllINS?: Id | null };

/**
 * The ID is read anew for each request, so none is kept across a change of user.
 */
export const selectForEmployee = async <Row>(query: string) => commonSelect<Row>(query, { p1: await readStored('EmployeeID') });

export const loadCounts = ({ countQuery }: InspectionKind) => selectForEmployee<CountRow>(countQuery);

export const loadInspections = ({ listQuery }: InspectionKind) => selectForEmployee<InspectionWorkOrderRow>(listQuery);
