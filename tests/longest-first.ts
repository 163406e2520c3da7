import { BaseSequencer, type TestSpecification } from 'vitest/node'

/** Begins with what takes longest, also where no earlier run tells: the files that open every page. */
export class LongestFirst extends BaseSequencer {
  async sort(files: TestSpecification[]) {
    const opensEveryPage = ({ moduleId }: TestSpecification) => moduleId.includes('/every-page/')
    const sorted = await super.sort(files)
    return [...sorted.filter(opensEveryPage), ...sorted.filter((file) => !opensEveryPage(file))]
  }
}
