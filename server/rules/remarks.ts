/** What somebody wrote, or answered to something written. */
interface Remark {
  id: number
  /** What it answers; 0 for what stands alone. */
  pid: number
  createtime: number
}

/** Everything that answers a remark, or one of its answers. */
export const answersTo = <Row extends Remark>(remarks: Row[], { id }: Remark): Row[] =>
  remarks
    .filter(({ pid }) => pid === id)
    .flatMap((answer) => [answer, ...answersTo(remarks, answer)])
    .sort((one, other) => one.createtime - other.createtime)
