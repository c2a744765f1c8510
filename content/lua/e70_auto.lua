-- Auto battle. While its button is on and no skill button is held, the HUD gives the hero the AI "s/PVEAI", unless he
-- has another one.

BattleFeature("AutoBattle")

-- Auto battle is locked in each stage until the player has won it once himself, except in practice, which cannot be
-- won. If a battle goes on to a stage that is not locked, the button stays as it was.
function AutoBattle:OnSceneBuild()
  local button = self.battle.mUIBattle.mLuaClass.btnAuto.Node
  self.isLocked = self.battle.SceneConf.cate ~= Category.Practice and not BattleLua.Cur.isPassed
  button:Find("Lock").Active = self.isLocked
  button:Find("Text").Active = not self.isLocked
  if self.isLocked then
    self.battle.mUIBattle:SetAutoBattleEnable(false)
  end
end

function UIBattleLua:OnBtnAutoBattle()
  local auto = BattleLua.Feature(AutoBattle)
  if auto and auto.isLocked then
    UI.ShowHUDMsg("先亲手打赢这一关，才能用自动")
  else
    Battle.UI:OnBtnAutoBattle()
  end
end

-- Has the AI stop the hero at once: in the slow motion of a win it would think of that too late.
function AutoBattle:OnBattleEnd(result)
  local hero = self.battle:GetSelfPlayer()
  if result.win and hero:GetAIName() == "s/PVEAI" then
    hero:GetAITable():WalkOn()
  end
end

local THINK_SECONDS = 0.1
local YIELD_SECONDS = 0.3
local WALK_SECONDS = 1
local SIGHT = 30
local REACH = 1.8
local WALK_UP_TO = 1.3
local DANGER_ZONE = 3.5
local DODGE_CHANCE = 0.15

-- The slots to strike with, in order of preference: the first that is ready is used.
local SLOTS = {
  ePlayerSkillChain.ultra, ePlayerSkillChain.techball, ePlayerSkillChain.combo2, ePlayerSkillChain.combo1,
  ePlayerSkillChain.combo3, ePlayerSkillChain.attack,
}

-- PlayerAI_Lua makes one, and calls Start and Think.
Class("PVEAI")

function PVEAI:Init(hero, ai)
  self.hero = hero
  self.ai = ai
end

function PVEAI:Start()
  self.ai.sUpdateFunc = "Think"
  self.ai.fUpdateInterval = THINK_SECONDS
end

function PVEAI:Think()
  local hero = self.hero
  if hero.mInput.fUIInputIdleTime < YIELD_SECONDS then
    self.ai.mActionQueue:Clear()          -- the player walks by himself
    return
  end
  local enemy = hero.mTargetMgr:ScanTarget(hero:GetPos(), SIGHT, "nearest", nil)
  if not enemy then
    return self:WalkOn()
  end
  local distance = Vector3.Distance(hero:GetPos(), enemy:GetPos())
  if distance < DANGER_ZONE and self:Dodge(enemy) then
    return
  end
  if distance < REACH or hero.mGrab:IsGrabing() then      -- a carried enemy is overhead, out of reach
    self:Strike(enemy)
  else
    self:WalkTo(enemy)
  end
end

-- Walks along the stage's way points, to where the next wave waits. After the battle the hero stays where he is.
function PVEAI:WalkOn()
  local queue = self.ai.mActionQueue
  self.followed = nil
  if not Battle.Cur.IsRunning then
    queue:Clear()
  elseif queue:IsEmpty() then
    queue:PushAction(AIAction_PathFindToNextCheckPoint.CreateNew())
  end
end

function PVEAI:WalkTo(enemy)
  local queue = self.ai.mActionQueue
  if self.followed ~= enemy or queue:IsEmpty() then
    self.followed = enemy
    queue:Clear()
    queue:PushAction(AIAction_MoveToPlayerPathFind.CreateNew(enemy, WALK_UP_TO, WALK_SECONDS))
  end
end

-- Sometimes dodges an enemy who attacks with super armour, since hits do not stop such an attack. The chance is low: a
-- player does better.
function PVEAI:Dodge(enemy)
  local armoured = PlayerDef.IsAttackState(enemy:GetState()) and enemy:GetBatiLevel() > 0
  return armoured and AIUtil.Probability(DODGE_CHANCE) and self:Use(ePlayerSkillChain.dodge2, enemy)
end

function PVEAI:Strike(enemy)
  local state = self.hero:GetState()
  if not PlayerDef.IsAttackReadyState(state) and state ~= ePlayerState.skill0 then
    return                                -- a skill plays to its end; only plain blows are cut short
  end
  for _, slot in ipairs(SLOTS) do
    if self:Use(slot, enemy) then
      return
    end
  end
end

-- False when the slot is not ready.
function PVEAI:Use(slot, enemy)
  if not self.hero.mBattleSkills:CanUseChain(slot) then
    return false
  end
  self.ai:Clear()
  if enemy ~= self.hero.mGrab.plGrabbing then             -- a carried enemy is overhead, in no direction
    self.hero:SetFaceToPlayer(enemy)
  end
  self.hero:InvokeSkillChain(slot, false)
  return true
end
