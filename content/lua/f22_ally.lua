-- The AI of an ally: it fights the nearest enemy in sight. If there is none, it stays close to the hero.

local SIGHT = 6
local STRIKING_DISTANCE = 1.5
local BEHIND_HERO = 2
local STRIDE_SECONDS = 0.6
local REST_SECONDS = 0.3

-- PlayerAI_Lua makes one, and calls Idle when the queue of actions is empty.
Class("AllyAI")

function AllyAI:Init(ally, ai)
  self.ally = ally
  self.ai = ai
end

function AllyAI:Start()
  self:Idle()
end

function AllyAI:Idle()
  local enemy = self.ally.mTargetMgr:ScanTarget(self.ally:GetPos(), SIGHT, "nearest", nil)
  if not enemy then
    self:Approach(Battle.Cur:GetSelfPlayer(), BEHIND_HERO)
  -- An enemy whom the ally carries is the nearest, but overhead: out of reach, and in no direction.
  elseif self.ally.mGrab:IsGrabing() or self:IsWithin(enemy, STRIKING_DISTANCE) then
    if enemy ~= self.ally.mGrab.plGrabbing then
      self.ally:SetFaceToPlayer(enemy)
    end
    self.ai:PushActionSkillWTime(ePlayerSkillChain.attack, REST_SECONDS)
  else
    self:Approach(enemy, STRIKING_DISTANCE)
  end
end

function AllyAI:IsWithin(other, distance)
  return Vector3.Distance(self.ally:GetPos(), other:GetPos()) <= distance
end

function AllyAI:Approach(other, distance)
  if other and not self:IsWithin(other, distance) then
    self.ai:PushActionFollowMove(other, distance * 0.8, STRIDE_SECONDS)
  else
    self.ai:PushActionWait(REST_SECONDS)
  end
end
