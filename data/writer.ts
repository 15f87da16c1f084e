import type { RowNamed, TableName } from '@/core/tables';

/** What a file under `data/` exports as `tables`: for each table that it writes, the function that makes the rows. */
export type TableWriters = { [Name in TableName]?: () => readonly RowNamed<Name>[] };
