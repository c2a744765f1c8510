-- The screens of a fight.

Class("UIBattleLua", View)
Class("UIPauseLua", View)
Class("UIBattleSkillLua", View)
Class("UIResultLua", View)

function UIBattleLua:ShowResult()
  Sound.GameAudioMgr:TriggerSimple(Result.win and "win" or "lose")
  Show("UIResult", 1)
end

-- The pause button, and the back key.
function UIBattleLua:OnBtnExitBattle()
  Battle.Cur:SetPauseAll(true)
  Show("UIPause", 1)
end

function UIPauseLua:OnHide() if Battle.Cur then Battle.Cur:SetPauseAll(false) end end
function UIPauseLua:OnClickGo() Hide("UIPause") end
function UIPauseLua:OnClickLeave()
  Hide("UIPause")
  Battle.Cur:ReturnToLobby("")
end

-- The panel leaves the place of the ultra empty.
function UIBattleSkillLua:OnSkillBtnsInit()
  local panel = self.panel
  panel.arSkBtns[5] = panel.btnUltra
  panel.btnUltra:Init(panel.mPlayer.mBattleSkills:GetChainByIndex(5))
end

function UIResultLua:OnShow(fps)
  self.csWin:SetState(Result.win and 1 or 0)
  self.csStars:SetState(Result.bits)
  self.csGoals:SetState(Result.bits)
  self.btnNext.Node.Active = Result.next and true or false
  for n = 1, 3 do self["goal" .. n].Text = GoalText(Result.row, n) end
  self:ShowRewards()
  GetAnyNotifier.AddLuaListener(self.node.mScrObj, nil)
end

function UIResultLua:OnHide() GetAnyNotifier.RemoveLuaListener(self.node.mScrObj, nil) end

-- The server gives at the end of the fight, and a slow one when this has long been open.
function UIResultLua:OnGetAny(msg) if msg.evt == 2030000 or msg.evt == 10100112 or msg.evt == 10100114 then self:ShowRewards() end end

-- For the first time in a stage or for another, and for its third star.
function UIResultLua:ShowRewards()
  local gains = Mod.BattleChapterRun:GetItemGainByEvent(Battle.Cur.mFps:GetI("FirstTime", 0) == 1 and 10100112 or 10100114)
  local more = Mod.BattleChapterRun:GetItemGainByEvent(2030000).lstItem
  for i = 0, more.Count - 1 do gains:AppendItem(more[i], false) end
  self.rewards:ShowItemList(gains.lstItem)
end

function UIResultLua:OnClickNext()
  Hide("UIResult")
  Mod.BattleChapterRun:SwitchPVEInChapter(Result.next)      -- behind the closed doors of the cut scene
end

function UIResultLua:OnClickBack() Battle.Cur:ReturnToLobby("") end
