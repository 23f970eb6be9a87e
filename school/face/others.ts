/*
 * Lists photographers as the one source of messages about faces.
 */
import type { Others } from '../others';
import { photographers } from './photos';

export const others: Others[] = [photographers];
