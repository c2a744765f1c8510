-- The screens of a fight.

Class("UIBattleLua", Node)
Class("UIPauseLua", Node)
Class("UIBattleSkillLua", Node)
Class("UIResultLua", Node)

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
  self.btnNext.Node.Active = Result.next and true or false
  for n = 1, 3 do self["goal" .. n].Text = GoalText(Result.row, n) end
  local event = Battle.Cur.mFps:GetI("FirstTime", 0) == 1 and 10100112 or 10100114
  self.rewards:ShowItemList(Mod.BattleChapterRun:GetItemGainByEvent(event).lstItem)
end

function UIResultLua:OnClickNext()
  Hide("UIResult")
  Mod.BattleChapterRun:SwitchPVEInChapter(Result.next)      -- behind the closed doors of the cut scene
end

function UIResultLua:OnClickBack() Battle.Cur:ReturnToLobby("") end
