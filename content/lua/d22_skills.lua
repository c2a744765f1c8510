-- What the heroes' skills, talents, acts and ustates ask of scripts.

RolePubAct = RolePubAct or {}
UstatePub = UstatePub or {}

local RISEN_SAFE_SECONDS = 0.6

-- Called by the act of getting up, which all fighters share. Makes heroes safe for a moment, so that they are not
-- struck down again at once.
function RolePubAct.KeepRisenSafe(fighter)
  if not fighter:IsNPC() then
    fighter.mUstateMgr:AddUstate(Id.USTATE_SAFE, RISEN_SAFE_SECONDS, 1, 1, nil, nil)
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

-- Called when a held skill has run out or was interrupted. If the player releases the button in time, the skill's
-- second stage starts instead.
local function EndHeldSkill(role, chain)
  chain.mCurStage = -1
  chain.mOwner.mPlayer:SetAction(Id.ACT_RELEASE, ActOverride.WhenUnhurt)
end

Role105["OnSkillEnd_" .. Id.SKILL_BARRAGE] = EndHeldSkill
Role107["OnSkillEnd_" .. Id.SKILL_WHIRL] = EndHeldSkill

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
