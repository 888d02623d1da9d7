/** A breakdown is first analysed, then the repair is executed. */
export type Stage = 'analysis' | 'execution';

/** The stage by what was chosen on the dashboard. */
export const stageOf = (ExecuText: string): Stage => (ExecuText === 'Execution' ? 'execution' : 'analysis');

/** The service's stage numbers. */
export const stageNumber = { analysis: 1, execution: 2 } as const satisfies Record<Stage, number>;
