/*
 * Plays the bank's part for the wallets, as tasks with choices that a person picks. `tasksOf`
 * derives the tasks from the present state of the tables, so a choice that changes a status also
 * takes its task off the next list and may bring up another. An application goes from wallet
 * status 1 to 2 and then, signed, to 5, or to 3 when it is rejected. Money comes in through
 * `takeRecharge`, and a returned withdrawal goes back through `moveFunds`.
 */
import type { Operations } from '../operation'
import type { StoreTables } from '../table'
import type { Task } from '../tasks'
import { fenToYuan, formatAmount, yuanToFen } from '@/utils/common/amounts'
import { now } from '@/utils/common/times'
import { ok } from '../reply'
import { tasks } from '../tasks'
import { cardName, moveFunds, takeRecharge } from '../wallet'

const yuan = (fen: number) => `${formatAmount(fenToYuan(fen))}元`

function tasksOf(tables: StoreTables): Task[] {
  const { wallets, walletApplications, walletCards, walletMovements, walletTopUps } = tables
  // Cards, top-ups and movements name only their tenant, which leads to the wallet.
  const walletOf = ({ tenantId }: { tenantId: unknown }) => wallets.get({ tenantId: tenantId as number })

  return [
    ...wallets.filter({ status: 1 }).map((wallet): Task => {
      const application = walletApplications.get(wallet.tenantId)
      return {
        key: `application ${wallet.walletId}`,
        text: `${application.companyName}申请开通钱包`,
        input: '营业执照照片不清晰，请重新上传',
        choices: {
          // Status 2 is what the contract tasks below look for, so approval leads on to signing.
          通过: () => wallet.status = 2,
          // The reason is stored on the application, and status 3 lets the store apply again.
          拒绝: (reason) => {
            wallet.status = 3
            application.remark = reason
          },
        },
      }
    }),
    ...wallets.filter({ status: 2 }).map((wallet): Task => ({
      key: `contract ${wallet.walletId}`,
      text: `${walletApplications.get(wallet.tenantId).companyName}待签署合同`,
      choices: {
        签署: () => {
          wallet.status = 5
          // Both cards come from the application and are bound at once, without the one-cent check
          // that cards added later go through. Type '0' is the buying side, '1' the selling side.
          const { tenantId, buyCapitalBankOpenName, buyCapitalCardId, sellCapitalBankOpenName, sellCapitalCardId } = walletApplications.get(wallet.tenantId)
          walletCards.insert({ tenantId, type: '0', bound: true, bankName: buyCapitalBankOpenName!, bankCard: buyCapitalCardId! })
          walletCards.insert({ tenantId, type: '1', bound: true, bankName: sellCapitalBankOpenName!, bankCard: sellCapitalCardId! })
        },
      },
    })),
    ...walletCards.filter({ bound: false }).map((card): Task => ({
      key: `card ${card.id}`,
      text: `向${cardName(card)}转账一分钱`,
      choices: { 校验通过: () => card.bound = true, 校验失败: () => walletCards.remove(card.id) },
    })),
    ...walletTopUps.filter({ state: 'open' }).map((topUp): Task => ({
      key: `code ${topUp.id}`,
      text: `充值码${topUp.uniqueCode}：${yuan(topUp.money)}`,
      choices: {
        // The money is booked before the top-up becomes 'paid', the state that the app asks for
        // and that rules out cancelling.
        转账: () => {
          takeRecharge(tables, walletOf(topUp), { operType: 3, money: topUp.money, payAccountInfo: '中国银行（5521）' })
          topUp.state = 'paid'
        },
      },
    })),
    ...walletMovements.filter({ operType: 1, payStatus: 0 }).map((withdrawal): Task => ({
      key: `withdrawal ${withdrawal.id}`,
      text: `提现${yuan(withdrawal.money)}至${withdrawal.payAccountInfo}`,
      choices: {
        // Nothing is moved here, because the amount left the selling pool when the withdrawal was
        // requested.
        打款: () => Object.assign(withdrawal, { payStatus: 1, payTime: now() }),
        退回: () => {
          // Status 2 ends the task, so the refund can't be given twice. The refund is the whole
          // `money`, of which the fee was a part.
          withdrawal.payStatus = 2
          moveFunds(tables, walletOf(withdrawal), { operType: 9, to: 'sell', money: withdrawal.money, payAccountInfo: withdrawal.payAccountInfo })
        },
      },
    })),
    ...walletCards.filter({ type: '0', bound: true }).map((card): Task => ({
      key: `transfer ${card.id}`,
      text: `从${cardName(card)}充值（元）`,
      input: '1000',
      choices: { 转账: amount => takeRecharge(tables, walletOf(card), { operType: 2, money: yuanToFen(amount, 'number'), payAccountInfo: cardName(card) }) },
    })),
  ]
}

/** The demo tray plays the bank. */
export const store: Operations<'store'> = {
  ...tasks('bank', tasksOf),
  /** What stands on the next photographed licence or identity card. */
  'POST /demo/document': ({ all, body }) => {
    // One document per kind: the new one replaces the one before.
    all.walletDocuments.remove(body.kind)
    all.walletDocuments.insert(body)
    return ok()
  },
}
