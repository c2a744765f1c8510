-- Where a hero's plain blows go.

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

-- Called before each plain blow. While the player holds no direction, turns his hero to the nearest enemy, unless the
-- hero faces one already. AIs choose their targets themselves.
function AimBlow(hero)
  if not hero:IsSelf() or hero:GetAIName() ~= "" or hero.mInput:HaveDirInput() then
    return
  end
  if FacesEnemy(hero) then
    return
  end
  local from = hero:GetPos()
  local enemy = Battle.Cur:ScanOneTarget(hero:GetTeam(), from, REACH, "nearest", "nolie=1")
  if enemy and not FacesBreakable(hero, Vector3.Distance(enemy:GetPos(), from)) then
    hero:SetFaceToPlayer(enemy)
  end
end
