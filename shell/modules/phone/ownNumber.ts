import { readText, writeText } from '../store';

/** The simulated phone's own number. */
export const ownNumber = () => readText('own_number') || '13800000001';
export const setOwnNumber = (number: string) => writeText('own_number', number.trim());
