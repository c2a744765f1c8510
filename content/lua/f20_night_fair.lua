-- 2-1 Night Fair: the player leads a lent hero, with his own at his side, against the clock.
-- The waves and the ferry's crossing are in stage/nightfair, which calls NameHero, Begin and CastOff.

local TIME_LIMIT = 180
local NAME_SECONDS = 2
local KILLS = 6
local FULL_FIRE = 100
local FIRE_SLOT = 0
local FACE_RIGHT = 90
local ALLY_PLACE = Vector3.new(-16.5, 0, 1.6)
local ALLY_ABOARD = Vector3.new(-2, 0, 1.6)
local FERRY_WEST_END = -2.8
local TIME_LINE, OBJECTIVE_LINE = 0, 1
local RELOAD_SECONDS = 2.5

BattleFeature("NightFair")

function NightFair.Applies(battle)
  return battle.SceneIdx == Id.SCENE_FAIR
end

-- Gives a weapon to a lent hero or an ally, who has none at first. He needs one, because a hero returns to his weapon's
-- acts after a throw.
function NightFair:Arm(hero)
  local weapon = self.battle:SpawnWeaponObj("", hero.mOwner.RoleCls)
  hero:SetPermanentWeapon(weapon, false)
  weapon.bHitDrop = false
  return hero
end

function NightFair:BringHeroes()
  local rows = Lineup.Lent(self.battle.SceneIdx)
  local hero = self:Arm(self.battle:BuildPlayerSelfByTempRoleConf(rows))
  hero.mAttr:OverrideBattleAttr(Lineup.LentStrength(rows))

  self.ally = self:Arm(self.battle:SpawnAllyPlayerMajor(UserSelf.Cur))
  self.ally.mInput.bEnableUIInput = false
  self.ally:SetPos(ALLY_PLACE)
  self.ally:SetFace(FACE_RIGHT)
  return true
end

-- Called by the stage when the story has been told, or skipped.
function NightFair.NameHero()
  BattleUtils.ShowSceneTip(NAME_SECONDS, Lineup.LentText(Lineup.Lent(Id.SCENE_FAIR)))
end

-- Called by the stage when the battle begins.
function NightFair.Begin()
  local fair = BattleLua.Feature(NightFair)
  fair.hud = fair.battle.mUIBattle.mLuaClass
  fair.deadline = fair.battle.mFightTimeEllaps + TIME_LIMIT
  fair.kills = BattleStar.Instance:GetStatus("KillCount", tostring(KILLS), true, true)
  fair.battle.mMinorObjMgr:AddObjective(fair.kills, KILLS, "Icon=2;func=NightFair.OnKillsReached")
  fair.ally:StartAI("s/AllyAI")
  fair.hud.allies:StartShow()
end

-- Called by the stage when the hero is on the ferry. An ally who is still on the quay is put aboard, unless he has
-- fallen.
function NightFair.CastOff()
  local fair = BattleLua.Feature(NightFair)
  BattleLua.Feature(ItemDrops):TakeAll()
  if not fair.ally.IsHPZero and fair.ally:GetPos().x < FERRY_WEST_END then
    fair.ally:SetPos(ALLY_ABOARD)
  end
  fair:Say("开船了，站稳！")
end

-- Called by BattleMinorObjectiveMgr.
function NightFair.OnKillsReached(objective)
  local fair = BattleLua.Feature(NightFair)
  fair.battle:GetSelfPlayer():SetSP(FULL_FIRE, FIRE_SLOT)
  fair:Say("漂亮！放大招吧！")
end

-- Called by encounters. Does nothing in other stages, which have no time limit.
function NightFair.AddTime(seconds)
  local fair = BattleLua.Feature(NightFair)
  if fair and fair.deadline then
    fair.deadline = fair.deadline + seconds
  end
end

-- Lets the ally speak, unless he has fallen.
function NightFair:Say(text)
  if not self.ally.IsHPZero then
    self.hud.allies:ShowChat(self.ally:GetID(), text)
  end
end

function NightFair:OnUpdate(seconds)
  Ferry.Cur:SetPace(seconds > 0 and self.battle.mModeTiming.fOverallTimeScale or 0)
  if not self.deadline then
    return
  end
  self.hud.allies:OnUpdate()
  self:ShowKills(self:IsUltimateReady() and KILLS or math.min(self.kills.cur, KILLS))
  self:ShowTimeLeft(math.max(math.ceil(self.deadline - self.battle.mFightTimeEllaps), 0))
  if self.timeLeft == 0 then
    self.battle.mUIBattle:ShowTimeOut()
    BattleLua.Cur:Lose()
  end
end

function NightFair:IsUltimateReady()
  return self.battle:GetSelfPlayer():GetSP(FIRE_SLOT) >= FULL_FIRE
end

-- Shows the kills on the way to the ultimate. The line disappears when the ultimate is ready.
function NightFair:ShowKills(count)
  if count ~= self.killsShown then
    self.killsShown = count
    local promise = count < KILLS and "击碎 " .. KILLS .. " 个，大招就绪" or ""
    self.hud.goal:ShowProgress(OBJECTIVE_LINE, promise, count .. "/" .. KILLS)
  end
end

function NightFair:ShowTimeLeft(seconds)
  if seconds ~= self.timeLeft then
    self.timeLeft = seconds
    self.hud.goal:ShowProgress(TIME_LINE, "剩余时间", string.format("%02d:%02d", seconds // 60, seconds % 60))
  end
end

function NightFair:OnBattleEnd(result)
  self.deadline = nil
  self.ally:StopAI()
end

-- The ferry's animator runs on the engine's clock; it has to wait and slow down with the battle.
Class("Ferry", View)

function Ferry:Init(node)
  View.Init(self, node)
  Ferry.Cur = self
end

function Ferry:SetPace(pace)
  self.motor.Speed = pace
end

Class("RocketTub", View)

-- Called by its EffectEventBroadcastReciever when something nearby shakes the camera, or a hurt fighter bounces off a
-- wall there.
function RocketTub:OnTrigger(place, direction, strength)
  local now = Battle.Cur.mFightTimeEllaps
  if not self.firedAt or now - self.firedAt > RELOAD_SECONDS then
    self.firedAt = now
    Battle.Cur:SpawnPubEffect("fair/firework", self.node.Node.Position, 0)
  end
end
