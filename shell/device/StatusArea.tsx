/*
 * Shows the time beside drawn signal, network and battery signs, and keeps it current with a
 * timer.
 */
import { useEffect, useState } from 'react';

const clock = () => new Date().toLocaleTimeString('en-GB', { timeStyle: 'short' });

/** The top of the simulated phone. */
export function StatusArea() {
  // clock is passed, not called, so React runs it for the first render only.
  const [time, setTime] = useState(clock);
  useEffect(() => {
    // The text shows minutes, so it lags by about five seconds at most; setting the same text
    // again changes nothing.
    const timer = setInterval(() => setTime(clock()), 5000);
    // Without this the timer would outlive the component.
    return () => clearInterval(timer);
  }, []);
  return (
    <>
      {time}
      <svg viewBox="0 0 70 12" width="70" height="12" fill="currentColor" aria-hidden>
        <path d="M0 8h3v4H0zM5 5.5h3V12H5zM10 3h3v9h-3zM15 0h3v12h-3z" />
        <g fill="none" stroke="currentColor" strokeWidth="1.8" strokeLinecap="round">
          <path d="M24.2 4.3a9.7 9.7 0 0 1 13.6 0M26.7 7a6.1 6.1 0 0 1 8.6 0M31 10h0" />
          <rect x="44.5" y=".5" width="22" height="11" rx="3" strokeWidth="1" opacity=".4" />
        </g>
        <rect x="46" y="2" width="17" height="8" rx="1.6" />
        <path d="M68 4v4c.9-.3 1.5-1.1 1.5-2S68.900 4.300 68 4z" opacity=".5" />
      </svg>
    </>
  );
}
