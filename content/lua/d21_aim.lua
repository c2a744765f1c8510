-- Where a hero's plain blows and skills go while the player holds no direction.

local REACH = 2
local ANGLE = 30

-- Whether the hero plainly stands before something that breaks, such as a hamper, and it is closer than that distance.
local function FacesBreakable(hero, distance)
  local from = hero:GetPos()
  for thing in each(Battle.Cur:GetSceneObjListWithTag("breakable")) do
    local way = thing:GetPos() - from
    local turn = PlayerDef.DeltaFaceAbs(PlayerDef.Dir2Face(way.x, way.z), hero:GetFace())
    if thing.IsLive and turn <= ANGLE and Vector3.Distance(thing:GetPos(), from) < distance then
      return true
    end
  end
  return false
end

local ABOVE = Vector3.new(0, REACH, 0)

-- Whether an enemy is right before the hero, on the ground or launched into the air.
local function FacesEnemy(hero)
  local battle = Battle.Cur
  local from = hero:GetPos()
  local options = "nolie=1;facerange=" .. ANGLE
  return battle:ScanOneTarget_Shape(hero, from, REACH, "nearest", options)
    or battle:ScanOneTarget_Shape(hero, from + ABOVE, REACH, "nearest", options)
end

-- Whether the hero may be turned to an enemy. AIs choose their targets themselves.
local function IsUnguided(hero)
  return hero:IsSelf() and hero:GetAIName() == "" and not hero.mInput:HaveDirInput()
end

-- Called before each plain blow. Turns the hero to the nearest enemy, unless he faces one already.
function AimBlow(hero)
  if not IsUnguided(hero) or FacesEnemy(hero) then
    return
  end
  local from = hero:GetPos()
  local enemy = Battle.Cur:ScanOneTarget(hero:GetTeam(), from, REACH, "nearest", "nolie=1")
  if enemy and not FacesBreakable(hero, Vector3.Distance(enemy:GetPos(), from)) then
    hero:SetFaceToPlayer(enemy)
  end
end

local LANE = 1              -- metres to either side of the line along which the hero faces

-- Whether an enemy there stands ahead of the hero, who then hits him without turning. Most blows would go past an enemy
-- at his shoulder, who is further to the side than ahead.
local function IsAhead(hero, way)
  local face = hero:GetFaceVector()
  local aside = math.abs(way.x * face.z - way.z * face.x)
  return aside <= LANE and aside <= way.x * face.x + way.z * face.z
end

-- The enemy to whom the hero turns for a skill that reaches that far and carries him "run" metres on: the nearest one
-- towards whom he does not fall into a pit. Nil if somebody stands ahead of him already.
local function EnemyToTurnTo(hero, reach, run)
  local from = hero:GetPos()
  local near = Battle.Cur:ScanMultipleTarget(hero:GetTeam(), from, reach, "nolie=1")
  local nearest
  local least = math.huge
  for i = 0, near.Count - 1 do
    local way = near:At(i):GetPos() - from
    if IsAhead(hero, way) then
      return nil
    end
    local away = way.x * way.x + way.z * way.z
    if away < least and not IsPitOnWay(from, way, run) then
      nearest = near:At(i)
      least = away
    end
  end
  return nearest
end

-- The "preact_script" of most skills; others call it. Turns the hero to the nearest enemy within the skill's "reach",
-- unless one stands ahead already. Without a "reach", the skill goes where the hero faces.
function Role100:AimSkill(skill, chain)
  local hero = chain.mOwner.mPlayer
  local data = FunctionParamSet.new(skill.skdetail.sExtParam)
  local reach = data:GetF("reach", 0)
  if reach == 0 or not IsUnguided(hero) then
    return
  end
  local enemy = EnemyToTurnTo(hero, reach, data:GetF("run", 0))
  if enemy then
    hero:SetFaceToPlayer(enemy)
  end
end
