-- Lifting a dizzy enemy and throwing it. While a hero carries somebody, his acts are those of act/101.xml.

RolePubAct = RolePubAct or {}
UstatePub = UstatePub or {}

local REACH = 1.9
local CARRY_SECONDS = 5
local PLAIN_BUBBLE = 1

-- Whether a hero has the bones of the sample's fighters. The clips for carrying somebody and for holding the poker move
-- only these, so any other model would freeze.
function HasFighterBones(hero)
  return hero.mModel and hero.mModel:GetChild("Bip001/Body") ~= nil
end

local function CanBeLifted(npc)
  return npc:IsNPC() and npc.mUstateMgr:UstateExist(Id.USTATE_STUN) and not npc.IsBoss and not npc.mAttr.bNoGrab
end

-- The nearest enemy that the hero can lift; nil if there is none. While the player holds a direction, only enemies on
-- that side count, and distances are measured from a step ahead, so that whoever stands straight ahead goes before
-- somebody closer who stands beside the hero.
local function LiftableNear(hero)
  local from = hero:GetPos()
  local held = hero.mInput:GetDirInput()                    -- 0, 0 without a direction
  local ahead = from + Vector3.new(held.x, 0, held.y)
  local near = Battle.Cur:ScanMultipleTarget(hero:GetTeam(), from, REACH, nil)
  local nearest
  local least = math.huge
  for i = 0, near.Count - 1 do
    local npc = near:At(i)
    local way = npc:GetPos() - from
    local isThere = way.x * held.x + way.z * held.y >= 0
    local away = Vector3.Distance(npc:GetPos(), ahead)
    local isFree = CanBeLifted(npc) and not npc.mStateMgr:IsOffGround() and not npc.mGrab:IsBeingGrabbed()
    if isThere and isFree and away < least then
      nearest = npc
      least = away
    end
  end
  return nearest
end

local weapons = {}
for _, hero in ipairs(Heroes) do
  weapons[hero.class] = hero.weapon
end

-- After letting go, a hero returns to his weapon's acts. Lent heroes and allies come without a weapon, and would lose
-- their acts.
local function EnsureWeapon(hero)
  if not hero.mWeaponPerm then
    hero.mOwner:_BuildPlayerWeapon(Item.CreateTempItem(weapons[hero.mOwner.RoleCls], 1))
  end
end

-- The "preact_script" of every plain attack, also with the poker. Returns true to skip the attack's own act. Otherwise
-- the attack is aimed.
function Role100:GrabOrThrow(skill, chain)
  local skills = chain.mOwner
  local hero = skills.mPlayer
  if hero.mGrab:IsGrabing() then
    skills:SetMuteAll(CARRY_SECONDS, chain.mChainType)
    if hero:GetAction() ~= Id.ACT_THROW then
      hero:SetAction(Id.ACT_THROW, ActOverride.WhenUnhurt)
    end
    return true
  end

  local victim = not hero.mWeaponDropable and HasFighterBones(hero) and LiftableNear(hero)
  if not victim then
    AimBlow(hero)
    return false
  end
  EnsureWeapon(hero)
  victim.mUstateMgr:Remove(Id.USTATE_STUN)
  hero:SetFaceToPlayer(victim)
  hero:DoGrab(victim, nil)
  hero:ShowDialogText("", 0, PLAIN_BUBBLE)                  -- he knows now how to lift somebody
  hero:SetAction(Id.ACT_LIFT, ActOverride.WhenUnhurt)
  skills:SetMuteAll(CARRY_SECONDS, chain.mChainType)        -- both hands are full
  return true
end

-- Called by an act. The character that is carried takes a hit with the hit property "hit".
function RolePubAct.Throw(holder, options)
  local victim = holder.mGrab.plGrabbing
  if not victim then
    return
  end
  holder:DoGrabEnd()
  Battle.Cur:PlayerForceBehit(victim, options:GetI("hit", 0), nil, holder, 1)
end

-- Called when the ustate of being carried ends, for whatever reason: the carrier can use his skills again.
function UstatePub.FreeCarrier(ustate)
  local holder = ustate.Caster
  if holder and holder.mBattleSkills then
    holder.mBattleSkills:SetMuteAll(0, 0)
  end
end

local HINT_SECONDS = 2.5

-- The users who have been told to lift a dizzy enemy.
local hinted = {}

local HERO_SECONDS = 1.5

-- Shortens the dizziness of a hero, since his player can do nothing about it.
local function EndSoon(ustate)
  if ustate.TimeRemain <= HERO_SECONDS then
    return
  end
  local start = ustate.mStartParam                          -- a copy
  start.fDuration = ustate.TimeEllapsed + HERO_SECONDS
  ustate.mStartParam = start
end

-- Called when a character is made dizzy, even if it already is. If it is an enemy that can be lifted, and the player's
-- hero made it dizzy, he tells the player to lift it, but only once until the game is closed.
function UstatePub.OnStun(ustate)
  if not ustate.mPlayer:IsNPC() then
    EndSoon(ustate)
  end
  local hero = ustate.Caster
  if hinted[Func.CurUserID] or not hero or not hero:IsSelf() or not HasFighterBones(hero) then
    return
  end
  if not CanBeLifted(ustate.mPlayer) then
    return
  end
  hinted[Func.CurUserID] = true
  hero:ShowDialogText("趁它晕着，按攻击举起来！", HINT_SECONDS, PLAIN_BUBBLE)
end
