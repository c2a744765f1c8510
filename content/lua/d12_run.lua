-- A chapter is played in one run: life, fire, battle level and gains go from stage to stage, and into the save.

local REVIVES_PER_RUN = 1
local LATEST_SAVE = 0
local REVIVE_SHOUT = 1

BattleFeature("ChapterRun")

-- Whether the player, on the way into a stage, has chosen to begin a new run instead of continuing the saved one.
ChapterRun.beginsAnew = false

-- The stage that the player has lost, until he enters one again.
ChapterRun.lost = nil

local function ClearSave(category)
  BattleChapterRun.ClearGameSaveByCate(category)
  BattleChapterRun.ClearGameSaveByCate(LATEST_SAVE)
end

-- First the functions that are called with a dot; they also work where there is no battle.

-- The saved run that the player can continue in a category of stages, or nil. The settings store runs under the user's
-- id, but another user may have had the same id: on another server, or before the stand-in's save was deleted. So a run
-- that is older than the user is ignored. But if the server also knows of a run, only the clock was put back, and the
-- run is valid.
function ChapterRun.Saved(category)
  local save = BattleChapterRun.GetGameSaveByCate(category)
  local isOlder = save and save.stamp < UserSelf.Cur.src.createtime
  local known = BattleChapterRun.GetLastestGameSave_GVar(category)
  if isOlder and not (known and known.chapter > 0) then
    return nil
  end
  return save
end

-- Called by ClientLua.CreateGameMode, when the server has let the player into the stage.
function ChapterRun.Enter(row)
  ShowOnMap(row)
  Guide.EndWay()
  local run = Mod.BattleChapterRun
  local save = ChapterRun.Saved(row.cate)
  local chapter = Conf.SceneConfMgr:GetChapterByPVE(row.idx)
  if ChapterRun.beginsAnew then
    ChapterRun.beginsAnew = false
    ClearSave(row.cate)
    save = nil
  end

  if save and save.lastscene == row.idx then
    run:ContinuePVEFromLastGameSave(save)
  elseif chapter and chapter.startscene == row.idx then
    run:FreshStartChapter(chapter)
  else
    run:StartPVENoChapter(row.idx)
  end
end

-- The fraction of his life that the hero brings into the next stage. In a save, 0 stands for all of it.
function ChapterRun.LifeLeft(save)
  return save.hprremain > 0 and save.hprremain or 1
end

-- The number of the stage that follows in the same chapter; nil after the last one.
function ChapterRun.NextStage(row)
  local chapter = Conf.SceneConfMgr:GetChapterByPVE(row.idx)
  return chapter and row.idx < chapter.endscene and row.idx + 1 or nil
end

-- Enters a lost stage again, with a new run: the defeat has ended the old one.
function ChapterRun.Retry(stage)
  Send.ReqChangeScene(stage, nil)
end

-- From here on with a colon: members of the feature that each stage makes anew, BattleLua.Feature(ChapterRun).

local function Restore(hero)
  local save = Mod.BattleChapterRun.mBattleSave
  hero:SetHP(hero.mAttr:GetMaxHp() * ChapterRun.LifeLeft(save))
  hero:SetSP(save.sp.Count > 0 and save.sp[0] or 0, 0)
end

-- The player may have left for the town with a level-up still open. Then he chooses its gain before this stage starts.
function ChapterRun:OnSceneBuild()
  local run = Mod.BattleChapterRun
  run.mBattleItemMgr:RemoveAllExpiredBattleItem(self.battle.SceneConf.sn)
  self.levelUpIsOpen = run:CanUpgradeBattleLvl()
  self.battle.bAutoStartBattle = not self.levelUpIsOpen
end

-- Sets the hero's remaining life here, since the stage can be seen before its battle starts. SetPlayer makes the bar
-- show it at once; otherwise the bar would run down.
function ChapterRun:OnPlayerSelfSet(hero)
  if self.hasEntered then
    return
  end
  self.hasEntered = true
  Restore(hero)
  self.battle.mUIBattle.SelfHP:SetPlayer(hero)
  if self.levelUpIsOpen then
    self.battle.bStopBattleTime = true             -- until BattleStart
    self:LevelUp(function() self.battle:BattleStart() end)
  end
end

function ChapterRun:OnBattleStart()
  local run = Mod.BattleChapterRun
  local save = run.mBattleSave
  local hero = self.battle:GetSelfPlayer()
  run:NotifyBattleStart(self.battle)
  run.lstRew:Clear()
  run:BeginRecordQuestRewards()
  Restore(hero)

  local isRevived = save.nReliveCount > 0 and save.sp.Count == 0
  if isRevived then
    self.battle.mUIBattle.mUIBattleEff:ShowShout(REVIVE_SHOUT)
  end
end

-- A kill only moves the experience bar: a won stage gives all its experience, even if enemies are left.
function ChapterRun:OnPostPlayerDie(dead)
  local run = Mod.BattleChapterRun
  local isEnemy = dead:GetTeam() == Teams.Enemy and not dead.mAttr.bNoDieCount
  local earned = run.nBattleExpCur - run.nBattleExpAtStartScene
  if isEnemy and earned < self.battle.SceneConf.exp_total then
    run:AddBattleExp(self.battle.nBattleExpPerNPC)
  end
end

-- A defeat ends the run, unless the player revives.
function ChapterRun:OnBattleEnd(result)
  local run = Mod.BattleChapterRun
  ChapterRun.lost = not result.win and result.row.idx or nil
  if result.win then
    run:NotifyBattleEnd(self.battle)
  end
  if result.next then
    run.mBattleItemMgr:RemoveAllExpiredBattleItem(Conf.SceneConfMgr:GetSceneConf(result.next).sn)
    run.mBattleSave.lastscene = result.next
    run:SaveGameSave(self.battle)
  else
    ClearSave(result.row.cate)
  end
end

-- Raises the battle level as often as the experience allows, offers a gain each time, and then calls "goOn".
function ChapterRun:LevelUp(goOn)
  local run = Mod.BattleChapterRun
  if not run:CanUpgradeBattleLvl() then
    return goOn()
  end

  run:UpgradeBattleLvl()
  local hero = self.battle:GetSelfPlayer()
  Restore(hero)                                    -- he may have fallen as the stage was won
  UISelBuf.Offer("历练升到 " .. run.mBattleSave.nBattleLvl .. " 级", function()
    run.mBattleSave.hprremain = hero:GetHPR()
    run:SaveGameSave(self.battle)
    self:LevelUp(goOn)
  end)
end

-- The buttons of the result.

function ChapterRun:GoOnTo(stage)
  self:LevelUp(function() Mod.BattleChapterRun:SwitchPVEInChapter(stage) end)
end

function ChapterRun:RevivesLeft()
  if self.battle.SceneConf.cate ~= Category.Story then
    return 0
  end
  return REVIVES_PER_RUN - Mod.BattleChapterRun.mBattleSave.nReliveCount
end

-- Begins the stage again. The hero has all his life and his gains, but no fire. What an encounter gave him in the lost
-- try is gone, so that encounter may come again: the run goes on remembering only those of earlier stages, which are in
-- the save.
function ChapterRun:Revive()
  local run = Mod.BattleChapterRun
  run.mEncounterMgr:Clear()
  for idx in each(run.mBattleSave.listencounter) do
    run.mEncounterMgr:RecordTriggerHistory(idx)
  end
  run:NotifyRelive()
  run:SaveGameSave(self.battle)
  run:SwitchPVEInChapter(self.battle.SceneIdx)
end
