import type { Agenda } from '../agenda';
import type { Energy } from '../energy';
import type { ServerUser } from '../users';

const THINKING_MS = 2500;

/** The moment between what a user says and what comes of it; it takes somebody with energy. */
export class Thought {
  isTyping = false;
  waitsForEnergy = false;
  private callOff?: () => void;

  constructor(private readonly world: { agenda: Agenda; energy: Energy }) {}

  /** Takes the place of a thought that has not led to an answer yet. */
  begin(user: ServerUser, isAddressed: boolean, answer: () => void): void {
    const { agenda, energy } = this.world;
    this.waitsForEnergy = isAddressed && !energy.has(user);
    this.isTyping = isAddressed && !this.waitsForEnergy;
    this.callOff?.();
    if (!this.isTyping) return;
    this.callOff = agenda.plan(THINKING_MS, () => {
      this.isTyping = false;
      answer();
    });
  }
}
