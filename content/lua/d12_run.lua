-- A chapter is played in one run: life and fire go from stage to stage, and into the save.

BattleFeature("ChapterRun")

function ChapterRun:OnBattleStart()
  local run = Mod.BattleChapterRun
  local save = run.mBattleSave
  local hero = self.battle:GetSelfPlayer()
  run:NotifyBattleStart(self.battle)
  run.lstRew:Clear()
  run:BeginRecordQuestRewards()
  if save.hprremain > 0 then
    hero:SetHP(hero.mAttr:GetMaxHp() * save.hprremain)
  end
  hero:SetSP(save.sp.Count > 0 and save.sp[0] or 0, 0)
end

function ChapterRun:OnBattleEnd(result)
  if not result.win then
    return
  end
  local run = Mod.BattleChapterRun
  run:NotifyBattleEnd(self.battle)
  if result.next then
    run.mBattleSave.lastscene = result.next
    run:SaveGameSave(self.battle)
  else
    BattleChapterRun.ClearGameSaveByCate(result.row.cate)
    BattleChapterRun.ClearGameSaveByCate(0)
  end
end
