declare module '@/core/tables' {
  interface Tables {
    promote: PromoteRow;
  }
}

/** A way to get stronger, offered after a defeat. */
export interface PromoteRow {
  id: number;
  name: string;
  icon: string;
  uiname: string;
}
