export const TEXT_DEED_IN_DOUBT = '方才断线之际，主公的最后一道号令或许已经生效。请先查看背包、邮件与元宝，再作定夺。';
