/*
 * Lists the functions that fill a school with samples of attendance.
 */
import { sampleCourts } from './courts';

export const samples = [sampleCourts];
