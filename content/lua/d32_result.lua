-- How a stage has ended, and what it has earned.

-- The events with which the server gives.
local FIRST_PASS = 10100112
local LATER_PASS = 10100114
local THIRD_STAR = 2030000

Class("UIResultLua", View)

function UIResultLua:OnShow(fps)
  local result = BattleLua.Cur.result
  self.result = result
  self.firstTime = Battle.Cur.mFps:GetI("FirstTime", 0) == 1
  Sound.GameAudioMgr:TriggerSimple(result.win and "win" or "lose")
  self.csWin:SetState(result.win and 1 or 0)
  self.csStars:SetState(result.stars)
  self.csGoals:SetState(result.stars)
  self.btnNext.Node.Active = result.next ~= nil
  self:ShowRevive()
  for n = 1, 3 do
    self["goal" .. n].Text = GoalText(result.row, n)
  end
  self:ShowRewards()
  GetAnyNotifier.AddLuaListener(self.node.mScrObj, nil)
end

function UIResultLua:ShowRevive()
  local revives = self.result.win and 0 or BattleLua.Feature(ChapterRun):RevivesLeft()
  self.btnRevive.Node.Active = revives > 0
  self.txtRevive.Node.Active = revives > 0
  self.txtRevive.Text = "再燃：生命全满，带着强化重打这一关。还剩 " .. revives .. " 次。"
end

function UIResultLua:OnHide()
  GetAnyNotifier.RemoveLuaListener(self.node.mScrObj, nil)
end

UIResultLua.OnDestroy = UIResultLua.OnHide

-- The server gives at the end of the battle, and a slow one when this has long been open.
function UIResultLua:OnGetAny(msg)
  if msg.evt == FIRST_PASS or msg.evt == LATER_PASS or msg.evt == THIRD_STAR then
    self:ShowRewards()
  end
end

function UIResultLua:ShowRewards()
  local run = Mod.BattleChapterRun
  local rewards = run:GetItemGainByEvent(self.firstTime and FIRST_PASS or LATER_PASS)
  local forStars = run:GetItemGainByEvent(THIRD_STAR).lstItem
  for i = 0, forStars.Count - 1 do
    rewards:AppendItem(forStars[i], false)
  end
  self.rewards:ShowItemList(rewards.lstItem)
end

-- The next stage asks for as much energy as its card would.
function UIResultLua:OnClickNext()
  local next = Conf.SceneConfMgr:GetSceneConf(self.result.next)
  if not CanPay(Id.ITEM_ENERGY, SceneUtils.GetSceneCostEnergy(next)) then
    return
  end

  Hide("UIResult")
  BattleLua.Feature(ChapterRun):GoOnTo(self.result.next)
end

function UIResultLua:OnClickRevive()
  Hide("UIResult")
  BattleLua.Feature(ChapterRun):Revive()
end

function UIResultLua:OnClickBack()
  if Battle.Cur then
    Battle.Cur:ReturnToLobby("")
  end
end

UIResultLua.OnBack = UIResultLua.OnClickBack
