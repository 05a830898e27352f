type FrontSkillHandler = (output: unknown) => void;

/** The app's own handlers for the output of a character's skills, by skill id. */
export class FrontSkill {
  private static readonly handlers = new Map<string, FrontSkillHandler>();

  static register(skillId: string, handler: FrontSkillHandler): void {
    FrontSkill.handlers.set(skillId, handler);
  }

  static unregister(skillId: string): void {
    FrontSkill.handlers.delete(skillId);
  }

  static run(skillId: string, output: unknown): void {
    FrontSkill.handlers.get(skillId)?.(output);
  }
}
