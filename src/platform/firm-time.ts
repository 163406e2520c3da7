/** China is eight hours ahead of UTC all year. */
const ahead = 8 * 3_600_000

const parts = ['FullYear', 'Month', 'Date', 'Day', 'Hours', 'Minutes', 'Seconds', 'Milliseconds'] as const

type Setter = (...values: number[]) => number

/** Dates whose local time is the firm's, wherever the phone is. */
export function firmDate(Native: DateConstructor): DateConstructor {
  class FirmDate extends Native {
    constructor(...given: [] | Parameters<DateConstructor['UTC']>) {
      if (given.length > 1) super(Native.UTC(...(given as [number])) - ahead)
      else super(...(given as []))
    }
    override getTimezoneOffset() {
      return -ahead / 60_000
    }
  }
  /** A date whose UTC time is what the clock on the firm's wall shows. */
  const onWall = (date: Date) => new Native(date.getTime() + ahead)
  for (const part of parts) {
    Object.assign(FirmDate.prototype, {
      [`get${part}`](this: Date) {
        return onWall(this)[`getUTC${part}`]()
      },
      ...(part !== 'Day' && {
        [`set${part}`](this: Date, ...values: number[]) {
          const wall = onWall(this)
          ;(wall[`setUTC${part}`] as Setter)(...values)
          return this.setTime(wall.getTime() - ahead)
        },
      }),
    })
  }
  return FirmDate as DateConstructor
}

// A hearing at nine is at nine in the firm's city, also for a lawyer who reads of it abroad.
if (new Date().getTimezoneOffset() !== -ahead / 60_000) globalThis.Date = firmDate(Date)
