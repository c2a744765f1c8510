-- Weapons that lie about: a hero picks one up by walking over it, and throws it with his third blow or any skill.

local THROWS = 3            -- then it breaks

-- The poker. A weapon's class is "Weapon" + its act group, and WeaponAct.xml calls the members.
Class("Weapon104")
function Weapon104:Init(weapon)
  self.weapon = weapon
  weapon.nAmmo = THROWS
end

local function Ring(weapon)
  return weapon.mModel:GetChild("ring")
end

-- Called when the poker has come to rest: a ring shows that it can be picked up, or it breaks.
function Weapon104:Settle()
  if self.weapon:GetAmmo() > 0 then
    Ring(self.weapon).Active = true
    return
  end
  Battle.Cur:SpawnPubEffect("hit/shards", self.weapon:GetPos(), 0)
  self.weapon:Release()
end

local LOOK_INTERVAL = 0.05
local PICK_REACH = 0.9      -- metres
local PICK_ACT = ePlayerState.pick * 10
local STOOP_SECONDS = 0.2

-- A logic object for stages with weapons that can be picked up.
Class("LooseWeapons")
function LooseWeapons:Init(logic)
  self.logic = logic
  self.battle = Battle.Cur
  logic:DelayCall(LOOK_INTERVAL, "Look", nil)
end

local function HasFreeHands(hero)
  local state = hero:GetState()
  local isAbout = state == ePlayerState.stand or state == ePlayerState.move or state == ePlayerState.movefast
  return isAbout and not hero.mWeaponDropable and not hero.mGrab:IsGrabing()
end

function LooseWeapons:Look()
  self.logic:DelayCall(LOOK_INTERVAL, "Look", nil)
  local hero = self.battle:GetSelfPlayer()
  if not hero or not HasFreeHands(hero) or not HasFighterBones(hero) then
    return
  end
  local weapon = self.battle:GetNearestPickableWeaponObj(hero, PICK_REACH)
  if weapon and Ring(weapon).Active then
    self.stooping = hero
    hero:SetAction(PICK_ACT, ActOverride.WhenUnhurt)
    self.logic:DelayCall(STOOP_SECONDS, "Take", weapon)
  end
end

-- Gives the hero the weapon, which ends the act of picking it up. Does nothing if a hit or a skill has interrupted that
-- act.
function LooseWeapons:Take(weapon)
  local hero = self.stooping
  if hero:GetAction() ~= PICK_ACT then
    return
  end
  Ring(weapon).Active = false
  hero:PickWeapon(weapon)
  if not self.explained then
    self:ExplainThrow(hero)
  end
end

-- Says how the weapon is thrown. If the hero has thrown it before the tip's turn comes, the next one is explained.
function LooseWeapons:ExplainThrow(hero)
  local function onRead()
    self.explained = true
  end
  local function isDue()
    return not self.explained and hero.mWeaponDropable ~= nil
  end
  BattleUtils.ShowSceneFastTip(4, "捡到火钩：第三下或任何招式会把它掷出", onRead, isDue)
end

-- Releases the weapons that lie in this stage: the battle would take them along to the next one.
function LooseWeapons:OnDestroy()
  for weapon in each(self.battle.lstWeaponObj) do
    if IsAlive(weapon) and not weapon.mOwner then
      weapon:Release()
    end
  end
end

local HAND = {x = 0, y = 1.2, z = 0.4}
local THROW_SPEED = {x = 0, y = 2, z = 12}     -- that of its projectiles in ShootConf.xml

local function Throw(player, shoot)
  local weapon = player:DropWeapon()
  if not weapon then
    return
  end
  local from = player:TransformPoint(HAND)
  weapon:UseAmmo(1)
  weapon:SetPos(from)
  weapon:SetState(WeaponDef.STATE_THROW)
  weapon.mCharCtrl.isGrounded = false
  weapon.mCharCtrl.vVelocity = player:TransformDir(THROW_SPEED)
  player:CreateShoot(shoot, from, player:GetFaceVector(), nil, 1)
end

RolePubAct = RolePubAct or {}

-- Called by the acts of group 104.
function RolePubAct.ThrowWeapon(player)
  Throw(player, Id.SHOOT_POKER)
end

-- Throws the weapon and starts the act of the same number again, which is the hero's own now that his hands are free.
function RolePubAct.ThrowWeaponAndGoOn(player)
  local skill = player:GetTimeLine().mStartParam
  Throw(player, Id.SHOOT_POKER_ASIDE)
  player.mStateMgr:SetState(skill)
end
