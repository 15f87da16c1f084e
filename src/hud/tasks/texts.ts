/** By `TASK_PAGE_TYPE`. */
export const TEXT_TASK_TABS = ['每日任务', '成就任务'];
/**
 * For a claim that the server answers with `notYet`.
 */
export const TEXT_ACH_ERROR1 = '该成就尚未完成';
