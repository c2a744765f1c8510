-- A battle: who takes part, how it begins and how it ends. Other files add features to it:
--
--   BattleFeature("Rain")
--   function Rain.Applies(battle) return battle.SceneIdx == Id.SCENE_FAIR end    -- without it: in every stage
--   function Rain:OnBattleStart() ... self.battle ... end
--
-- Each stage makes its features anew. They hear these hooks, all optional, in the order of their files:
--
--   OnSceneBuild()                         the stage is built, still without heroes
--   BringHeroes()                          returns true if it has brought heroes in place of the user's line-up
--   OnPostBuildingPlayerSkill(hero, skills)
--   OnPlayerSelfSet(hero)                  the player steers this hero from now on
--   OnSkillBtnsInit(buttons)               the skill buttons, a UIBattleSkillLua, have been bound to the steered hero
--   OnBattleStart()
--   OnUpdate(seconds)                      every frame; 0 seconds while the battle is paused
--   OnNPCBuild(npc)                        after it became an enemy; twice for props and for NPCs with a hero's model
--   OnPostPlayerDie(dead)
--   OnNPCGroupCleared(group, last)
--   OnBattleEnd(result)                    result: win, row, stars (as bits), next (the stage that follows, if any)
--   OnLeave()                              the stage is left, for the next one or for good
--   OnGetPreloadRes(list), OnPlayerMajorBuild(hero), OnPrePlayerRelease(player)

local FACE_RIGHT = 90
local FOREVER = 9999
local RESULT_DELAY = 2.5
local FADE_TIME = 0.35

local featureClasses = {}

function BattleFeature(name)
  featureClasses[#featureClasses + 1] = Class(name)
end

-- What the instructions of stages call.
BattleUtils = {}

-- A banner. Once the battle has ended, as when the hero has fallen, there is nothing left to announce.
function BattleUtils.ShowSceneTip(seconds, text)
  if not BattleLua.Cur.result then
    Battle.UI.mLuaClass:ShowWave(text, seconds)
  end
end

Class("BattleChapterRunLua")
Class("Role100")
for _, hero in ipairs(Heroes) do
  Class("Role" .. hero.class, Role100)
  Class("Weapon" .. hero.class)
end

-- Each stage has an object of its own, even if a battle goes on from one stage to the next. BattleLua.Cur is that of
-- the current stage. A preview battle on a screen also has one, but no features, and BattleLua.Cur stays as it is.
Class("BattleLua")

function BattleLua:Init(battle)
  if battle ~= GameContext.curGameMode then
    self.battle = battle
    self.features = {}
    return
  end
  local before = BattleLua.Cur
  if before then
    before:OnDestroy()
  end
  self.goesOn = before ~= nil and before.battle == battle
  if self.goesOn then
    before:ClearStage()
  end
  BattleLua.Cur = self
  self.battle = battle
  self.features = {}
  for _, class in ipairs(featureClasses) do
    local feature = (not class.Applies or Try(class.Applies, battle)) and Try(class.new)
    if feature then
      feature.battle = battle
      self.features[#self.features + 1] = feature
    end
  end
end

-- For screens and stage scripts: the feature of that class in the stage that is played, or nil.
function BattleLua.Feature(class)
  for _, feature in ipairs(BattleLua.Cur and BattleLua.Cur.features or {}) do
    if feature.mt == class then
      return feature
    end
  end
end

-- Calls a hook of every feature that has it.
function BattleLua:Tell(hook, ...)
  for _, feature in ipairs(self.features) do
    if feature[hook] then
      Try(feature[hook], feature, ...)
    end
  end
end

-- Calls a hook of the features until one answers true.
function BattleLua:Ask(hook, ...)
  for _, feature in ipairs(self.features) do
    if feature[hook] and Try(feature[hook], feature, ...) then
      return true
    end
  end
  return false
end

-- From here on, Battle calls InitBattlePlayers, ReturnToLobby and the members whose names begin with "On".

for _, hook in ipairs{
  "OnGetPreloadRes", "OnPlayerMajorBuild", "OnPostBuildingPlayerSkill", "OnPrePlayerRelease", "OnNPCGroupCleared",
} do
  BattleLua[hook] = function(self, ...)
    self:Tell(hook, ...)
  end
end

-- The stage tells its stories if the flag "FirstTime" is 1. It is 0 if the player has won the stage before, or comes
-- back right after a defeat: then he knows the opening story. For a later story see BattleUtils.TellOnce.
function BattleLua:OnSceneBuild()
  local stage = self.battle.SceneIdx
  self.isPassed = SceneUtils.CheckScenePassed(stage)
  self.isRetried = ChapterRun.lost == stage
  ChapterRun.lost = nil
  self.battle:SetFlags((self.isPassed or self.isRetried) and "FirstTime=0" or "FirstTime=1")
  self:ShowFoesLeft()
  self:Tell("OnSceneBuild")
  When(function() return self:UpdateUntilLeft() end, function() end)     -- runs the condition in each frame
end

-- Shows the number of enemies at once: the client counts them only when the battle starts, but the HUD is seen before.
function BattleLua:ShowFoesLeft()
  local goal = self.battle.mUIBattle.mLuaClass.goal
  self.battle:_CalcMaxNPC()
  goal.fUpdateEllaps = goal.fTimeRefreshInterval   -- it refreshes in the next frame
end

-- Resets what a battle would take along to its next stage: event rules, goals, weapons, the combo, the counts for the
-- stars, and a result that is still to be shown. Also resets the HUD: its hidden controls, the lines of the goal, the
-- allies and the sign of the last special blow.
function BattleLua:ClearStage()
  local battle = self.battle
  battle:_InitSceneEventProc()
  battle.mCheckerList:Clear()
  battle.mMinorObjMgr.lstObj:Clear()
  for i = 0, battle.lstWeaponObj.Count - 1 do
    if IsAlive(battle.lstWeaponObj[i]) then
      Destroy(battle.lstWeaponObj[i].Node)
    end
  end
  battle.mBattleUserSelf.mPlayerCombo:Reset()
  battle.mBattleUserSelf.mStatistics:Clear()
  local hud = battle.mUIBattle
  hud.mLuaUIBattle:CancelDelayCall("ShowResult")
  hud:SetShowMainCtrls(true)
  hud.mLuaClass:ShowUIStory(false, nil)
  hud.mLuaClass:ShowMenuBtn(true)
  for line = 0, UIBattleGoal.UIPROG_COUNT - 1 do
    hud.mLuaClass.goal:ShowProgress(line, "", "")
  end
  hud.mLuaClass.allies:StartShow()
  hud.mLuaClass.flags.fShowTime = hud.mLuaClass.flags.fDuration
end

-- Called every frame, until it returns true because the stage has been left.
function BattleLua:UpdateUntilLeft()
  if BattleLua.Cur ~= self then
    return true
  end
  self:Tell("OnUpdate", self.battle.mModeTiming.VisualDeltaTime)
  if self.battle.HasEnded then
    self:Lose()                                    -- stage data can lose the stage without notifying scripts
  end
end

-- Brings the heroes into the stage, which the client leaves to scripts.
function BattleLua:InitBattlePlayers()
  self.battle:CreateSelfBattleUser(UserSelf.Cur)
  if not self:Ask("BringHeroes") then
    self.battle:BuildPVESelfPlayerList_Default(UserSelf.Cur)
  end
end

-- Called in the middle of InitBattlePlayers, and by Steer.
function BattleLua:OnPlayerSelfSet(hero)
  local hud = self.battle.mUIBattle
  local user = self.battle.mBattleUserSelf
  if not self.hasEntered then
    self.hasEntered = true
    hero:SetFace(FACE_RIGHT)
    -- Later heroes are not in their places yet, and the camera follows them by itself.
    self.battle:GetScene():SetMainCamToMainPlayer(hero)
    if not self.goesOn then                        -- else the battle opens the curtain itself
      self.battle:CutSceneOutOnBattleStart()
    end
  end
  hud:OnSelfPlayerSet()
  user.mPlayerCombo:AddListener(hud.mLuaClass.combo)
  user.mHitSpecFlagMgr:AddListener(hud.mLuaClass.flags)
  self:Tell("OnPlayerSelfSet", hero)
end

-- For scripts: the player goes on with another hero of his line-up.
function BattleLua:Steer(hero)
  self.battle:SetPlayerSelf(hero)
  self:OnPlayerSelfSet(hero)
end

function BattleLua:OnBattleStart()
  self.battle:GetSelfPlayer().mUstateMgr:AddUstate(Id.USTATE_SP, FOREVER, 1, 1, nil, nil)
  Sound.PlayMusic(self.battle.SceneConf.music, false)
  self:Tell("OnBattleStart")
end

-- Gives enemies their team, which the client does not, and starts their AI. Called twice for props and for NPCs with a
-- hero's model.
function BattleLua:OnNPCBuild(npc)
  npc:SetTeam(Teams.Enemy, false)
  if npc.NPCInitDefaultAI then
    npc:NPCInitDefaultAI()
  end
  self:Tell("OnNPCBuild", npc)
end

function BattleLua:OnPlayerFall(player, kind)
  Pit.Swallow(self.battle, player)
end

-- When the steered hero has died, the player goes on with a living one of his line-up. If there is none, the stage is
-- lost, which the client leaves to scripts.
function BattleLua:OnPostPlayerDie(dead)
  self:Tell("OnPostPlayerDie", dead)
  if not dead:IsSelf() or self.result then
    return
  end
  for i = 0, self.battle:GetPlayerMajorSelfCount() - 1 do
    local hero = self.battle:GetPlayerMajorSelfByIndex(i)
    if not hero.IsHPZero then
      return self:Steer(hero)
    end
  end
  self:Lose()
end

-- For scripts: the stage is lost, for instance when its time is up.
function BattleLua:Lose()
  if not self.result then
    self.battle:SetLevelFail()
    self:End{win = false, row = self.battle.SceneConf, stars = 0}
  end
end

local function EarnedStars(row)
  local bits = 0
  for n = 1, 3 do
    local star = BattleStar.Instance:GetStatus(row["cond_func_" .. n], row["cond_arg_" .. n], true, true)
    if star and star.succ then
      bits = bits | 1 << (n - 1)
    end
  end
  return bits
end

function BattleLua:OnBattleWin()
  BattleLua.Feature(ItemDrops):TakeAll()           -- before the stars: tea may give the life that one asks for
  local row = self.battle.SceneConf
  local stars = EarnedStars(row)
  local starsVariable = Id.VAR_STARS + row.idx
  Send.SendVariableAndUpdate(starsVariable, stars | Func.GetVariableNum(starsVariable, 0))

  local hud = self.battle.mUIBattle
  hud.mLuaClass.wave.Node.Active = false           -- the banner of the win lies in the same place
  hud:ShowClearEffect()
  self:End{win = true, row = row, stars = stars, next = ChapterRun.NextStage(row)}
end

-- Called by Lose and OnBattleWin. The result comes a little later, so that the last blow and its victim can be seen.
function BattleLua:End(result)
  local hud = self.battle.mUIBattle
  self.result = result
  self:Tell("OnBattleEnd", result)
  hud:HideUIOnBattleEnd()
  hud:SetShowMainCtrls(false)
  hud.mLuaUIBattle:CancelDelayCall("ShowResult")   -- the result of a defeat, if the stage was won after all
  Hide("UIResult")
  hud.mLuaUIBattle:DelayCall(RESULT_DELAY, "ShowResult", 0)
end

-- Whether the result has to wait. It waits for a curtain, since a script may already be leading on to another stage.
-- After a win, it also waits for beaten enemies that have yet to burst.
function BattleLua:HasMoreToShow()
  if UICutScene.Cur and IsAlive(UICutScene.Cur.effCutScene) then
    return true
  end
  if not self.result.win then
    return false
  end
  local npcs = self.battle:GetNPCs()
  for i = 0, npcs.Count - 1 do
    local npc = npcs:At(i)
    if npc.IsHPZero and npc:GetTeam() == Teams.Enemy then
      return true
    end
  end
  return false
end

function BattleLua:ReturnToLobby(text)
  if self.isLeaving then
    return                                         -- a second press would begin to leave anew
  end
  self.isLeaving = true
  local hud = self.battle.mUIBattle
  self.battle:SetPauseAll(true)
  hud:ShowSwitchSceneOut()
  hud.mLuaUIBattle:CancelAllDelayCall()
  hud.mLuaUIBattle:DelayCall(FADE_TIME, "EnterLobby", nil)
end

function BattleLua:OnDestroy()
  if BattleLua.Cur == self then
    self:Tell("OnLeave")
    BattleLua.Cur = nil
  end
end
