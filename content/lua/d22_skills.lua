-- What the heroes' skills, talents, acts and ustates ask of scripts.

RolePubAct = RolePubAct or {}
UstatePub = UstatePub or {}

local RISE_SECONDS = 0.6
local RISEN_SECONDS = 0.6
local BOSS_RISEN_SECONDS = 0.8

-- Called by the act of getting up, which all fighters share. Makes heroes safe while they rise and for a moment after
-- it, so that they are not struck down again at once. A boss can be hurt, but plain blows do not stagger him, so that
-- he can strike back.
function RolePubAct.KeepRisingSafe(fighter)
  if not fighter:IsNPC() then
    fighter.mUstateMgr:AddUstate(Id.USTATE_SAFE, RISE_SECONDS + RISEN_SECONDS, 1, 1, nil, nil)
  elseif fighter.IsBoss then
    fighter.mUstateMgr:AddUstate(Id.USTATE_STEADY, RISE_SECONDS + BOSS_RISEN_SECONDS, 1, 1, nil, nil)
  end
end

-- Called by the ustate through which skills, talents and items give a shield. A weaker shield never replaces a stronger
-- one, but fills it up; and the shield lasts as long as either of the two would have.
function UstatePub.GiveShield(gift)
  local ustates = gift.mOwner
  local strength, seconds = gift.InitStrength, gift.TimeRemain
  local old = ustates:Find(Id.USTATE_SHIELD)
  if old then
    strength = math.max(strength, old.InitStrength)
    seconds = math.max(seconds, old.TimeRemain)
  end
  ustates:AddUstate(Id.USTATE_SHIELD, seconds, strength, 1, gift.Caster, nil)
  ustates:ChangeShieldBy(gift.InitStrength * ustates.mPlayer.mAttr:GetMaxHp())
  ustates:Remove(gift.idx)
end

-- Called when a held skill has run out or was interrupted. Who has held it to the end strikes its last blow, as if he
-- had released the button.
local function EndHeldSkill(role, chain)
  local skills = chain.mOwner
  if skills.mPlayer:CheckCanAct(ActOverride.WhenUnhurt) then
    skills:DoStartSkill(chain:GetSkillByOrder(1), chain)
  end
  chain.mCurStage = -1
end

Role105["OnSkillEnd_" .. Id.SKILL_BARRAGE] = EndHeldSkill
Role107["OnSkillEnd_" .. Id.SKILL_WHIRL] = EndHeldSkill

-- Breaks off a held skill: its last blow then does not come when the button is released.
function BreakOffHeldSkill(skills)
  local held = skills:GetChainByIndex(ePlayerSkillChain.combo3)
  if held and held.mStatus == PlayerSkillChain.eChainStatus.lasting then
    held:ForceLastingSkillCoolDownWithParams(held.CurSkill.skdetail.cd_timeout, false)
    held.mCurStage = -1
  end
end

-- The "preact_script" of the dodge and of the ultimates.
function Role100:LeaveHeldSkill(skill, chain)
  BreakOffHeldSkill(chain.mOwner)
  self:AimSkill(skill, chain)
end

-- The "preact_script" of a held skill and of its last blow, which goes where the others went, even if the player
-- already holds another direction.
function Role100:KeepDirection(skill, chain)
  local hero = chain.mOwner.mPlayer
  if skill.skdetail.lasting_duration > 0 then
    self:AimSkill(skill, chain)
    self.heldFace = hero:GetFace()
  else
    hero:SetFace(self.heldFace)
  end
end

-- Rows of table/ItemTriggerBattle.
local talents = {
  [Id.HERO_FLINT] = Id.TRIGGER_FLINT,
  [Id.HERO_KITE] = Id.TRIGGER_KITE,
  [Id.HERO_AXE] = Id.TRIGGER_AXE,
}

ItemBattleTriggerInit = {}

-- Called when the triggers of the steered hero are made anew, as at the start of a battle.
function ItemBattleTriggerInit.InitTriggerList(triggers, hero, battle)
  local talent = talents[hero.mOwner.RoleCls] or 0
  local row = ItemTriggerConf.Instance:GetConfByItemAndLevel(talent, enum.AttrType.ATTR_TALENT, 1)
  if row then
    triggers:AddTriggerNode(PlayerTriggerMgr.NewTriggerNodeFromTriggerConf(row))
  end
end

-- Every character's trigger manager makes one; the column "opfunc" names its members.
Class("ItemTrigger")

function ItemTrigger:Heal(owner, options)
  BattleUsableItemTrigger.Heal(owner, options)
end
