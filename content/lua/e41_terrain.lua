-- Walls and pits: enemies find their way round them, and characters who fall into a pit die or lose some life.

local PROBE_STEP = 0.3      -- metres between two looks at the ground
local HIGHEST_STEP = 0.31   -- what characters climb, and a little more
local NO_GROUND = -100

-- Whether the ground goes on without a step, a wall or a pit all along the straight line between two characters.
function WayIsFree(walker, target)
  local from = walker:GetPos()
  local to = target:GetPos()
  local dx = to.x - from.x
  local dz = to.z - from.z
  local probes = math.ceil(math.sqrt(dx * dx + dz * dz) / PROBE_STEP)
  local level = GameSceneEnvironment.CalcGroundY(from.x, from.z, from.y)
  for i = 1, probes do
    local part = i / probes
    local below = i < probes and NO_GROUND or to.y    -- a target on a pit's rim may have no ground below
    local ground = GameSceneEnvironment.CalcGroundY(from.x + dx * part, from.z + dz * part, below)
    if math.abs(ground - level) > HIGHEST_STEP then
      return false
    end
    level = ground
  end
  return true
end

local function IsOpen(x, z)
  return GameSceneEnvironment.CalcGroundY(x, z, NO_GROUND) == NO_GROUND
end

-- Whether somebody who goes that many metres from there in that direction comes over a pit.
function IsPitOnWay(from, direction, metres)
  local ahead = PlayerDef.Face2Dir(PlayerDef.Dir2Face(direction.x, direction.z))
  for gone = PROBE_STEP, metres, PROBE_STEP do
    local at = from + ahead * gone
    if IsOpen(at.x, at.z) then
      return true
    end
  end
  return false
end

local RIGHT_THERE = 0       -- the way must end in the target's own cell

-- Whether the target stands on a ledge that no way leads up to.
local function IsOutOfReach(walker, target)
  local from = walker:GetPos()
  local to = target:GetPos()
  if GameSceneEnvironment.CalcGroundY(to.x, to.z, from.y) <= from.y + HIGHEST_STEP then
    return false
  end
  local finder = Battle.Cur.mPathFinder
  return not finder:FindPath(Vector2.new(from.x, from.z), Vector2.new(to.x, to.z), RIGHT_THERE).bSucc
end

local LOOK_INTERVAL = 0.25

-- A logic object for stages with obstacles. The enemies' own AIs walk straight at the hero. So an enemy with a wall or
-- a pit in its way gets the AI AIDetour for a while, unless the hero is on a ledge that no way leads up to.
Class("Detours")
function Detours:Init(logic)
  self.logic = logic
  logic:DelayCall(LOOK_INTERVAL, "Look", nil)
end

function Detours:Look()
  self.logic:DelayCall(LOOK_INTERVAL, "Look", nil)
  local hero = Battle.Cur:GetSelfPlayer()
  if not hero or hero.IsHPZero then
    return
  end
  local enemies = Battle.Cur:GetAllEnemys()
  for i = 0, enemies.Count - 1 do
    local enemy = enemies:At(i)
    local state = enemy:GetState()
    local isFree = state == ePlayerState.stand or state == ePlayerState.move
    local hasOwnBrain = enemy.sDefaultAIName ~= "" and enemy:GetAIName() == enemy.sDefaultAIName
    if isFree and hasOwnBrain and not WayIsFree(enemy, hero) and not IsOutOfReach(enemy, hero) then
      enemy:StartAI("s/AIDetour")
    end
  end
end

local DETOUR_REACH = 1      -- metres
local DETOUR_SECONDS = 5

-- Follows the path finder to the hero until the straight way is free.
Class("AIDetour")
function AIDetour:Init(player, ai)
  self.player = player
  self.ai = ai
  ai.sUpdateFunc = "Decide"
end

-- The AI calls this up to five times a second, and not at all while the character is hurt.
function AIDetour:Decide()
  local hero = Battle.Cur:GetSelfPlayer()
  local isIdle = self.ai.mActionQueue:IsEmpty()
  if not hero or WayIsFree(self.player, hero) or (isIdle and IsOutOfReach(self.player, hero)) then
    self.player:StartAIDefault()
  elseif isIdle then
    self.ai.mActionQueue:PushAction(AIAction_MoveToPlayerPathFind.CreateNew(hero, DETOUR_REACH, DETOUR_SECONDS))
  end
end

local BURN_SHARE = 0.08     -- of a hero's whole life
local NEAREST_WAY_POINT = 0
local OUT_OF_SIGHT = -3     -- metres; below the embers

Pit = {}

-- Where a hero who has fallen stands again: at the nearest way point, or in a stage without any at its entrance.
local function WayBack(battle, player)
  local scene = battle:GetScene()
  local entrance = scene:GetSceneZoneByName("entrance")
  if scene.mWayPtMgr.Count == 0 and entrance then
    return entrance:GetPos()
  end
  return battle:ClampPosInsideSections(player:GetPos(), NEAREST_WAY_POINT, true)
end

-- Called in each step in which a character is down in a pit, or below the stage. A hero is burnt, but never to death,
-- and put back on the ground. An NPC dies. Its body may never land, and the result of a win waits for it. So the body
-- disappears deep down, but not before the death has been counted.
function Pit.Swallow(battle, player)
  if player:IsNPC() then
    if not player.IsHPZero then
      Pit.Flare(battle, player)
      battle:InstantKill(player)
    elseif player.bAlreadyNotifyDead and player:GetPos().y < OUT_OF_SIGHT then
      player.Node.Active = false
    end
    return
  end

  Pit.Flare(battle, player)
  player:SetPos(WayBack(battle, player))
  player:ClearVelocity()
  player:FitDynamicGroupOnTeleport()
  if not player.IsHPZero then
    local life = player:GetHP()
    player:ChangeHP(math.max(life - player.mAttr:GetMaxHp() * BURN_SHARE, life / 2, 1) - life, 0, nil)
    player:SetAction(ActIds.Born, ActOverride.Always)
  end
end

function Pit.Flare(battle, player)
  battle:SpawnPubEffect("prop/flare", player:GetPos(), 0)
  Sound.GameAudioMgr:TriggerSimple("fire")
end

local SUNKEN = -0.05        -- metres; a character on the ground is at 0.08
local CATCH_INTERVAL = 0.05
local BODY = 0.4            -- metres; half as wide as what has to fit into the pit
local DRIFT = 2             -- metres a second; slow enough not to cross the pit, and fast enough to leave its rim

-- A logic object for stages with a pit. A character can get stuck on the rim, too low to walk out and too high for the
-- pit's zone, and then falls and stands in turns. It is treated as if it had fallen in. An NPC that a blow sends over
-- the pit drops into it.
Class("PitRim")
function PitRim:Init(logic)
  self.logic = logic
  logic:DelayCall(LOOK_INTERVAL, "Look", nil)
  logic:DelayCall(CATCH_INTERVAL, "Catch", nil)
end

-- Whether a body that falls from here misses the rim.
local function IsOverPit(at)
  return IsOpen(at.x - BODY, at.z - BODY) and IsOpen(at.x + BODY, at.z - BODY)
    and IsOpen(at.x - BODY, at.z + BODY) and IsOpen(at.x + BODY, at.z + BODY)
end

local function DrawDownIfOver(npc)
  if npc:GetState() == ePlayerState.hurtfly and IsOverPit(npc:GetPos()) then
    local speed = npc.mCharCtrl.vVelocity
    local rest = math.min(DRIFT / math.sqrt(speed.x * speed.x + speed.z * speed.z), 1)
    npc.mCharCtrl.vVelocity = Vector3.new(speed.x * rest, math.min(speed.y, 0), speed.z * rest)
  end
end

function PitRim:Catch()
  self.logic:DelayCall(CATCH_INTERVAL, "Catch", nil)
  for player in each(Battle.Cur.mPlayerManager) do
    if player.mPlayerObj and player.mPlayerObj:IsNPC() then
      DrawDownIfOver(player.mPlayerObj)
    end
  end
end

local function SwallowIfPerched(player)
  local state = player:GetState()
  local isUnhurt = state == ePlayerState.stand or state == ePlayerState.move or state == ePlayerState.fall
  if isUnhurt and player:GetPos().y < SUNKEN then
    Pit.Swallow(Battle.Cur, player)
  end
end

function PitRim:Look()
  self.logic:DelayCall(LOOK_INTERVAL, "Look", nil)
  for player in each(Battle.Cur.mPlayerManager) do
    if player.mPlayerObj then
      SwallowIfPerched(player.mPlayerObj)
    end
  end
end
