-- The assist: another hero leaps in, performs his area skill, and is gone. His blow also breaks a hug.

local COOL_DOWN = 18
local AHEAD = 0.8
local ASIDE = 0.7
local SIGHT = 7
local STRIKING_DISTANCE = 1.2
local SKILL_SECONDS = 1.3
local LONGEST_STAY = 5
local BATTLE_CLIPS = 4
local CHEST = Vector3.new(0, 1, 0)

local Unlocks = Mod.FuncOpenMgr

-- BattleUser keeps a cool-down for each class; here all who assist share one.
local ANY_CLASS = 100

BattleFeature("Assist")

function Assist:ChooseRole(hero)
  local lineup = hero.mOwner.mParamEx.qHeroAssign or Lineup.For(self.battle.SceneConf)
  return Lineup.Assist(lineup, function(role)
    local fielded = self.battle:GetPlayerByID(role.RoleID)
    return fielded and fielded ~= hero and not fielded.IsHPZero
  end)
end

function Assist:OnGetPreloadRes(list)
  local roles = UserSelf.Cur.lstRoles
  for i = 0, roles.Count - 1 do
    GameModePreload.PreloadMainRole(list, roles:At(i), nil)
  end
end

function Assist:OnPlayerSelfSet(hero)
  self.role = self:ChooseRole(hero)
  self.button = HeroButton.new(Battle.UI.mLuaClass.btnAssist)
  self.button:ShowHero(self.role and self.role.RoleCls)
end

-- Chooses again if the hero who would assist has died. He can die on the bench, where burns go on.
function Assist:OnPostPlayerDie(dead)
  if self.role and self.role.RoleID == dead:GetID() then
    self:OnPlayerSelfSet(self.battle:GetSelfPlayer())
  end
end

function Assist:OnUpdate()
  if self.role then
    self.button.node.Active = Battle.UI.mUISkill.IsLive      -- hidden with the skills while a scene plays
    self.button:ShowCoolDown(self.battle.mBattleUserSelf:GetSummonCD(ANY_CLASS) / COOL_DOWN)
  end
end

function Assist:Call()
  local user = self.battle.mBattleUserSelf
  if not self.role or not HeroButton.MayAct() or user:GetSummonCD(ANY_CLASS) > 0 then
    return
  end
  local hero = self.battle:GetSelfPlayer()
  local ground = hero:GetLastGroundPos()
  local helper = self.battle:SpawnPlayerSummon(hero, ground, hero:GetFace(), BATTLE_CLIPS, self.role)
  if not helper then
    return
  end
  helper.mInput.bEnableUIInput = false
  helper.mInput:ClearOnce()              -- he was born with the keys that the player holds down
  helper.mUstateMgr:AddUstate(Id.USTATE_ASSIST, LONGEST_STAY, 1, 1, nil, nil)
  if hero.mUstateMgr:UstateExist(Id.USTATE_BEACON) then
    helper.mUstateMgr:AddUstate(Id.USTATE_BEACON, LONGEST_STAY, 1, 1, nil, nil)
  end
  helper:StartAI("s/AssistAI")
  user:SetSummonCD(ANY_CLASS, COOL_DOWN)
  user.mStatistics.nSummonCount = user.mStatistics.nSummonCount + 1
  Battle.UI:ShowUISkillEffect(FunctionParamSet.new("Type=Summon;Cls=" .. self.role.RoleCls))
end

-- Says what the buttons of the hero's companions do, once for each player: in his first fight with them. A player who
-- has already used a button is not told about it.
BattleFeature("CompanionGuide")

local TIP_SECONDS = 4

-- Without the table FuncOpen (see Guide.LoadTable), there are no guides.
function CompanionGuide.Applies()
  return Unlocks.Count > 0
end

function CompanionGuide:OnSceneBuild()
  self.assist = BattleLua.Feature(Assist)
  self.isDone = {}
  for _, guide in ipairs{Id.GUIDE_ASSIST, Id.GUIDE_CRANE} do
    self.isDone[guide] = Unlocks:CheckGuideByIdx(guide)
  end
end

-- The crane counts as used only if its button is down, since Auto sends it by itself.
function CompanionGuide:OnUpdate()
  local helper = not self.isDone[Id.GUIDE_ASSIST] and self.assist.role
  local crane = not self.isDone[Id.GUIDE_CRANE] and self.battle:GetSelfPlayer().mTechBall
  if helper and self.battle.mBattleUserSelf:GetSummonCD(ANY_CLASS) > 0 then
    self:End(Id.GUIDE_ASSIST)
  elseif crane and crane.mOwner.mInput:AttackKeyDown(ePlayerSkillChain.techball) then
    self:End(Id.GUIDE_CRANE)
  elseif (helper or crane) and self:IsFighting() and BattleUtils.HasRoomForTip() then
    if helper then
      self:Tell(Id.GUIDE_ASSIST, helper.ClsName .. "来帮你了，按 L 就出手")
    else
      self:Tell(Id.GUIDE_CRANE, "纸鹤跟来了，按 N 放它出去")
    end
  end
end

function CompanionGuide:IsFighting()
  return HeroButton.MayAct() and self.battle:GetAllEnemys().Count > 0
end

function CompanionGuide:Tell(guide, text)
  local function onRead()
    self:End(guide)
  end
  local function isDue()
    return not self.isDone[guide]
  end
  BattleUtils.ShowSceneFastTip(TIP_SECONDS, text, onRead, isDue)
end

function CompanionGuide:End(guide)
  self.isDone[guide] = true
  Unlocks:MarkGuideDoneByIdx(guide)
end

-- Called by the button and by the key L.
function UIBattleLua:OnBtnAssist()
  local assist = BattleLua.Feature(Assist)
  if assist then
    assist:Call()
  end
end

-- PlayerAI_Lua makes one, calls Start, and Idle when the queue of actions is empty.
Class("AssistAI")

function AssistAI:Init(helper, ai)
  self.helper = helper
  self.ai = ai
end

function AssistAI:Start()
  local helper = self.helper
  local from = helper:GetPos()
  local enemy = helper.mTargetMgr:ScanTarget(from, SIGHT, "nearest", nil)
  local place = helper:TransformPoint(Vector3.new(ASIDE, 0, AHEAD))
  if enemy then
    helper:SetFaceToPlayer(enemy)
    place = enemy:GetLastGroundPos() - helper:GetFaceVector() * STRIKING_DISTANCE
  end
  local inside = AIUtil.ClampMoveDestToRegion(
    Vector2.new(from.x, from.z), Vector2.new(place.x, place.z), AIUtil.NoSectionHint)
  helper:SetPos(Vector3.new(inside.x, place.y, inside.y))
  helper:SetAction(ActIds.Stand, ActOverride.Always)
  Battle.Cur:SpawnPubEffect("born/hero", helper:GetPos() + CHEST, 0)

  self.ai:PushActionSkillWTime(ePlayerSkillChain.combo2, SKILL_SECONDS)
end

-- Makes the helper leave: he has nothing left to do, or a story has interrupted his last act.
function AssistAI:Idle()
  self.ai:PushActionAttackForce(ActIds.FirstSummon, 0)
end
