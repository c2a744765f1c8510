-- Lifting a dizzy enemy and throwing it. While a hero carries somebody, his acts are those of act/101.xml.

RolePubAct = RolePubAct or {}
UstatePub = UstatePub or {}

local PLAIN_BUBBLE = 1

-- How far a hero's first blow reaches: from him to the middle of an enemy right before him, in metres. He lifts a dizzy
-- enemy from as far away, but to his sides and behind him only from close by.
local FISTS = {
  [Id.HERO_FLINT] = 2.5,
  [Id.HERO_KITE] = 3,
  [Id.HERO_AXE] = 3.2,
}
local BEHIND = 1.9

-- Whether a hero has the bones of the sample's fighters. The clips for carrying somebody and for holding the poker move
-- only these, so any other model would freeze.
function HasFighterBones(hero)
  return hero.mModel and hero.mModel:GetChild("Bip001/Body") ~= nil
end

local function CanBeLifted(npc)
  local isDizzy = npc:IsNPC() and not npc.IsHPZero and npc.mUstateMgr:UstateExist(Id.USTATE_STUN)
  return isDizzy and not npc.IsBoss and not npc.mAttr.bNoGrab
end

-- The enemies within the hero's reach. It is a circle, whose middle lies before him.
local function InReach(hero)
  local fist = FISTS[hero.mOwner.RoleCls] or FISTS[Id.HERO_FLINT]
  local middle = hero:GetPos() + hero:GetFaceVector() * ((fist - BEHIND) / 2)
  return Battle.Cur:ScanMultipleTarget(hero:GetTeam(), middle, (fist + BEHIND) / 2, nil)
end

-- The nearest enemy that the hero would lift if he attacked now; nil if there is none. While the player holds a
-- direction, only enemies on that side count, and distances are measured from a step ahead, so that whoever stands
-- straight ahead goes before somebody closer who stands beside the hero. NPCs may fight with a hero's skills, but lift
-- nobody.
local function LiftableNear(hero)
  if hero:IsNPC() or hero.mWeaponDropable or not HasFighterBones(hero) then
    return nil
  end
  local from = hero:GetPos()
  local held = hero.mInput:GetDirInput()                    -- 0, 0 without a direction
  local ahead = from + Vector3.new(held.x, 0, held.y)
  local near = InReach(hero)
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

local FULL_HANDS_SECONDS = 1

-- Keeps all slots but the plain attack's shut for as long as the hero has the acts for carrying somebody, and opens
-- them as soon as he has his own again, for whatever reason. It calls itself in each frame, since a new item comes with
-- an open slot.
function Role100:KeepHandsFull(hero)
  local skills = hero.mBattleSkills
  if hero.cls ~= PlayerDef.GRAB_PLAYER_ACTTYPE then
    return skills:SetMuteAll(0, 0)
  end
  skills:SetMuteAll(FULL_HANDS_SECONDS, ePlayerSkillChain.attack)
  hero.mScrObj:DelayCall(0, "KeepHandsFull", hero)
end

local STEP = 0.7            -- of the way
local STEP_FRAMES = 6

-- Whoever is lifted is overhead at once, so the hero steps to where that one stood. He does not step into a pit.
local function StepUpTo(hero, victim)
  if WayIsFree(hero, victim) then
    hero:StartScriptMotion("EaseOut", (victim:GetPos() - hero:GetPos()) * STEP, STEP_FRAMES)
  end
end

-- The "preact_script" of every plain attack, also with the poker. Returns true to skip the attack's own act. Otherwise
-- the attack is aimed.
function Role100:GrabOrThrow(skill, chain)
  local skills = chain.mOwner
  local hero = skills.mPlayer
  if hero.mGrab:IsGrabing() then
    skills:SetMuteAll(FULL_HANDS_SECONDS, chain.mChainType)   -- the start of the attack has opened them
    if hero:GetAction() ~= Id.ACT_THROW then
      hero:SetAction(Id.ACT_THROW, ActOverride.WhenUnhurt)
    end
    return true
  end

  local victim = LiftableNear(hero)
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
  StepUpTo(hero, victim)
  self:KeepHandsFull(hero)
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

-- Called when a character is made dizzy, even if it already is. If the player's hero did that, and could now lift
-- somebody, he tells the player so, but only once until the game is closed.
function UstatePub.OnStun(ustate)
  if not ustate.mPlayer:IsNPC() then
    EndSoon(ustate)
  end
  local hero = ustate.Caster
  if hinted[Func.CurUserID] or not hero or not hero:IsSelf() or not LiftableNear(hero) then
    return
  end
  hinted[Func.CurUserID] = true
  hero:ShowDialogText("趁它晕着，按攻击举起来！", HINT_SECONDS, PLAIN_BUBBLE)
end
