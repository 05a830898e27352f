import { deepFreeze } from '../deep-freeze';
import * as boundMembers from './bound-members';
import * as chapters from './chapters';
import * as checks from './checks';
import * as fields from './fields';
import * as generatedSetup from './generated-setup';
import * as memberEdits from './member-edits';
import * as names from './names';
import * as player from './player';
import * as profile from './profile';
import * as slots from './slots';
import * as temporaryMembers from './temporary-members';

/** Operations on a story draft. They never change their arguments. */
export class SkitDraftHelper {
  static readonly withProfile = profile.withProfile;
  static readonly updateCharacterById = slots.updateCharacterById;
  static readonly assertCharacterCount = slots.assertCharacterCount;
  static readonly hasRoomInCast = slots.hasRoomInCast;
  static readonly getProfile = profile.getProfile;
  static readonly createEmptyDraft = profile.createEmptyDraft;
  static readonly createEmptyProfile = profile.createEmptyProfile;
  static readonly createEmptyPlotChapter = profile.createEmptyPlotChapter;

  static readonly mapPlotChapter = chapters.mapPlotChapter;

  static readonly hasIdeaText = fields.hasIdeaText;
  static readonly setIdeaText = fields.setIdeaText;
  static readonly setContentScale = fields.setContentScale;
  static readonly setPov = fields.setPov;
  static readonly setBible = fields.setBible;

  static readonly applyBoundCharacterAllowedFields =
    generatedSetup.applyBoundCharacterAllowedFields;
  static readonly mergeGeneratedCharacters = generatedSetup.mergeGeneratedCharacters;
  static readonly applyGenerateSetupResult = generatedSetup.applyGenerateSetupResult;

  static readonly addPlotChapter = chapters.addPlotChapter;
  static readonly removePlotChapter = chapters.removePlotChapter;
  static readonly setPlotChapterTitle = chapters.setPlotChapterTitle;
  static readonly setPlotChapterContent = chapters.setPlotChapterContent;
  static readonly setPlotChapterSuccessCondition = chapters.setPlotChapterSuccessCondition;

  static readonly createPlayerCharacter = player.createPlayerCharacter;
  static readonly clearPlayerCharacter = player.clearPlayerCharacter;
  static readonly upsertPlayerCharacter = player.upsertPlayerCharacter;

  static readonly addTempCharacter = temporaryMembers.addTempCharacter;
  static readonly commitTempCharacterSlot = temporaryMembers.commitTempCharacterSlot;
  static readonly commitTempPlayerSlot = temporaryMembers.commitTempPlayerSlot;
  static readonly removeCharacter = memberEdits.removeCharacter;
  static readonly addCharacterFromAgent = boundMembers.addCharacterFromAgent;
  static readonly updateCharacterCard = memberEdits.updateCharacterCard;
  static readonly updateCharacterRole = memberEdits.updateCharacterRole;
  static readonly updateCharacterNickname = memberEdits.updateCharacterNickname;
  static readonly replaceCharacterFromAgent = boundMembers.replaceCharacterFromAgent;
  static readonly bindAgentUserId = boundMembers.bindAgentUserId;

  static readonly ensureUniqueCharacterName = names.ensureUniqueCharacterName;
  static readonly findDuplicateCharacterName = names.findDuplicateCharacterName;

  static readonly validateStep2CastRequired = checks.validateStep2CastRequired;
  static readonly validateStep2Required = checks.validateStep2Required;

  static readonly setNickname = fields.setNickname;
  static readonly setIntroduction = fields.setIntroduction;
  static readonly setAccessPermit = fields.setAccessPermit;
  static readonly addContentTagId = fields.addContentTagId;
  static readonly removeContentTagId = fields.removeContentTagId;
  static readonly getSceneImageUri = fields.getSceneImageUri;
  static readonly setSceneImageUri = fields.setSceneImageUri;
  static readonly setCover = fields.setCover;
  static readonly getFirstMemberImages = fields.getFirstMemberImages;
  static readonly setDefaultCover = fields.setDefaultCover;
  static readonly setChatBackgroundUri = fields.setChatBackgroundUri;
  static readonly setCreatorNote = fields.setCreatorNote;
  static readonly setOutputSettings = fields.setOutputSettings;
  static readonly setSampleDialogue = fields.setSampleDialogue;

  static readonly validateStep3Required = checks.validateStep3Required;
  static readonly assertPublishDraft = checks.assertPublishDraft;
}

export const SKIT_DRAFT_DEFAULT = deepFreeze(SkitDraftHelper.createEmptyDraft());
