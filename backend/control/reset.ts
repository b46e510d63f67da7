import type { Project } from '../project.ts';
import { demoSignIn, ownerSignIn, seedDemo } from '../seed/demo.ts';

/** Answers how to sign in, if there is anybody. */
export async function reset(project: Project, seed: 'empty' | 'demo'): Promise<object> {
  const { store, accounts, objects, renders, outbox, reads, faults, calls, review } = project;
  for (const part of [store, accounts, objects, renders, outbox, reads, faults, calls]) part.clear();
  review.setMode('auto');
  if (seed === 'empty') return {};
  await seedDemo(project);
  return { ...demoSignIn(project), owner: ownerSignIn(project) };
}
