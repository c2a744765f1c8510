-- A saved run is offered on the way into any stage of its category.

local MODAL = 1

-- Seconds. If there is no answer by then, the sign of a slow link covers the screen.
local LONGEST_WAIT = 5

local question

-- Whether a request to enter a stage is still open. The wait block does not show that: it disappears when the link is
-- lost, although the request is sent again.
local function isEntering()
  local request = Mod.NetworkPackSessionMgr:FindSessionByEvt(enum.EventType.EVENT_SCENE_ENTER, -1, -1)
  return request and not request.packclosed
end

-- Whether a saved run has what a new one lacks: perks, experience on the way to the next perk, or items. In return, a
-- new run begins with full HP and a revive.
local function HasMoreThanNew(save)
  return save.battleitem.Count > 0 or save.nBattleExp > 0 or save.battleusableitem.Count > 0
end

-- Called by the card of a stage; "enter" goes into that stage.
function AskBeforeEntering(row, enter)
  if isEntering() then
    return
  end

  local save = ChapterRun.Saved(row.cate)
  local savedRow = save and Conf.SceneConfMgr:GetSceneConf(save.lastscene)
  ChapterRun.beginsAnew = savedRow ~= nil and not HasMoreThanNew(save)
  if not savedRow or ChapterRun.beginsAnew then
    return enter()
  end

  question = {save = save, savedRow = savedRow, row = row, enter = enter}
  Show("UIContinue", MODAL)
end

local function Carried(hasGains, hasItems)
  if hasItems then
    return hasGains and "上次的生命、强化和道具都在" or "上次的生命和道具都在"
  end
  return hasGains and "上次的生命和强化都在" or "上次的生命还在"
end

-- What the player loses if he begins anew. That can also be a perk that he has yet to choose.
local function Lost(hasGains, hasItems, isWaiting)
  if hasItems then
    return (hasGains or isWaiting) and "生命全满，强化和道具全丢" or "生命全满，道具全丢"
  end
  return hasGains and "生命全满，强化全丢" or "生命全满，快到手的强化没了"
end

Class("UIContinueLua", View)

function UIContinueLua:OnShow(fps)
  local save = question.save
  -- The key works only if the saved run leads to the chosen stage.
  self.goKey.TakesKeys = question.savedRow.idx == question.row.idx
  self.txtWhere.Text = "上次打到：" .. question.savedRow.name .. " · 历练 " .. save.nBattleLvl .. " 级"
  self.txtGo.Text = "继续：" .. question.savedRow.name
  self.txtAnew.Text = "重新开始：" .. question.row.name
  self.txtGoNote.Text = save.nReliveCount > 0 and "带着这些接着打，再燃已用掉" or "带着这些接着打"
  ShowLifeLeft(self.life, ChapterRun.LifeLeft(save))
  local hasGains = save.battleitem.Count > 0
  local hasItems = save.battleusableitem.Count > 0
  local isWaiting = save.nBattleExp >= BattleExpConf.Instance:GetExpMaxByLvl(save.nBattleLvl)
  self.txtCarried.Text = Carried(hasGains, hasItems)
  self.txtAnewNote.Text = Lost(hasGains, hasItems, isWaiting)
  self.txtNoGains.Node.Active = not hasGains
  self.txtNoGains.Text = NoGainsText(question.savedRow)
  self.txtWaiting.Text = isWaiting and "有一样强化等你挑！" or hasGains and "越攒越能打" or ""
  FillFrom(self.gains, Collect(save.battleitem), function(row, gain)
    row:Get(UIBattleItem):ShowBattleItemConf(BattleItemConfigMgr.Instance:FindByIdx(gain.idx))
  end)
end

-- Keeps the player from entering again before the answer: he would be asked again, and might lose the saved run.
local function enterOnce(enter)
  Hide("UIContinue")
  enter()
  UI.ShowWaitBlock("", true, LONGEST_WAIT, true)
end

function UIContinueLua:OnClickGo()
  enterOnce(function() Send.ReqChangeScene(question.savedRow.idx, nil) end)
end

-- The save stays until the server has let the player in.
function UIContinueLua:OnClickAnew()
  ChapterRun.beginsAnew = true
  enterOnce(question.enter)
end

function UIContinueLua:OnClickClose()
  Hide("UIContinue")
end
