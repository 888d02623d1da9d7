/** A breakdown is first analysed, then the repair is executed. */
export type Stage = 'analysis' | 'execution';

/** The stage by what was chosen on the dashboard. */
export const stageOf = (ExecuText: string): Stage => (ExecuText === 'Execution' ? 'execution' : 'analysis');

/** How the service counts the stages. */
export const stageNumber = { analysis: 1, execution: 2 } as const satisfies Record<Stage, number>;
