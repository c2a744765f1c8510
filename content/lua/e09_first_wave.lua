-- A stage's first enemies come up to the hero, but only watch until he has moved or struck: a player who is being hit
-- reads neither what the stage asks for nor the lessons of e10_keys_guide.lua.

local LONGEST_WAIT = 5      -- seconds; the lessons may take longer

BattleFeature("FirstWave")

function FirstWave:OnSceneBuild()
  self.awaitsLessons = BattleLua.Feature(KeysGuide) ~= nil
end

function FirstWave:OnNPCBuild(npc)
  local hasBrain = npc.sDefaultAIName and npc.sDefaultAIName ~= ""
  if hasBrain and not self.fights then
    npc:StopAI()                                   -- else a switcher of AIs would go on
    npc:StartAI("s/OnlookerAI")
  end
end

function FirstWave:OnUpdate()
  if self.fights or self.awaitsLessons then
    return
  end
  local state = self.battle:GetSelfPlayer():GetState()
  local walks = state == ePlayerState.move or state == ePlayerState.movefast
  if walks or PlayerDef.IsAttackState(state) then
    self:BeginInEarnest()
  end
end

function FirstWave:OnNPCGroupCleared()
  self:BeginInEarnest()
end

-- From now on all enemies fight, also those who are still to come.
function FirstWave:BeginInEarnest()
  self.fights = true
end

-- Whether an enemy who has watched for this many seconds begins to fight.
function FirstWave:IsOver(seconds)
  return self.fights or (seconds > LONGEST_WAIT and not self.awaitsLessons)
end

local WATCHING_DISTANCE = 2          -- metres: the hero's blows turn to enemies who are as close as this
local STRIDE_SECONDS = 0.6

-- Comes up to the hero and does no more. PlayerAI_Lua makes one, calls Idle when the queue of actions is empty, and
-- Look up to five times a second, but not while the enemy is hurt.
Class("OnlookerAI")

function OnlookerAI:Init(enemy, ai)
  self.enemy = enemy
  self.ai = ai
  self.wave = BattleLua.Feature(FirstWave)
  ai.sUpdateFunc = "Look"
end

function OnlookerAI:Look()
  if self.wave:IsOver(self.ai.fTimeEllaps) then
    self.enemy:StartAIDefault()
  end
end

function OnlookerAI:Idle()
  local hero = Battle.Cur:GetSelfPlayer()
  if Vector3.Distance(self.enemy:GetPos(), hero:GetPos()) > WATCHING_DISTANCE then
    self.ai:PushActionFollowMove(hero, WATCHING_DISTANCE * 0.9, STRIDE_SECONDS)
  else
    self.ai:PushActionWait(STRIDE_SECONDS)
  end
end
