/*
 * Gathers the order-related functions of type Others into one list, in a fixed order.
 */
import type { Others } from '../others';
import { signers } from './contracts';
import { friends } from './groupBuys';
import { buyers, payers } from './payers';
import { receiptOrderPayers } from './receiptOrderPayers';

export const others: Others[] = [payers, buyers, signers, receiptOrderPayers, friends];
