-- How a stage has ended, and what it has earned.

-- The events with which the server gives rewards.
local FIRST_PASS = enum.EventType.EVENT_SCENE_PASS_0
local LATER_PASS = enum.EventType.EVENT_SCENE_PASS_N
local THIRD_STAR = enum.EventType.EVENT_VARIABLE_SET

-- Above this form.
local REFILL_LAYER = 2

Class("UIResultLua", View)

local function IsUpgradable(item)
  local Level = enum.AttrType.ATTR_UPGRADE_LEVEL
  local query = PlayerItemUtils.QueryItemUpgrade(item.idx, Level, math.max(item:GetLvl(Level), 1))
  return not query.IsMaxLvl and query.IsVarRefOK and not FirstOutOfReach(query)
end

-- Whether the player needs skills rather than an upgrade: in a stage that lends the hero, after a second defeat in a
-- row, and against a boss whose shell holds off plain blows.
local function NeedsSkills(row)
  local boss = Battle.Cur:GetBoss()
  local isLent = Lineup.Lent(row.idx).Count > 0
  return isLent or BattleLua.Cur.isRetried or boss and boss.mUstateMgr:UstateExist(Id.USTATE_SHELL)
end

-- What would help a player who has lost: an upgrade that he can pay for, else his skills.
local function Advice(row)
  local heroes = NeedsSkills(row) and {} or Lineup.MainHeroes(row.cate)
  for _, hero in ipairs(heroes) do
    local weapon = hero:GetItemByField(Field.Weapon)
    if weapon and IsUpgradable(weapon) then
      return weapon.name .. "可以升级了：在大厅的「英雄」里点它。"
    end
  end
  return "H、U、I 的招式比 J 更狠，火槽满了按 O。"
end

-- Whether the keeper of the hearth waits to hear of this win. She does when a chapter of the story has been won for the
-- first time. Of Kiln Heart she speaks only once the story is won, too.
local function IsNewsToKeeper(result)
  local endsChapter = result.win and not result.next and not BattleLua.Cur.isPassed
  return endsChapter and (result.row.cate == Category.Story or ChangesGreeting(result.row.idx))
end

function UIResultLua:OnShow(fps)
  local result = BattleLua.Cur.result
  self.result = result
  self.passEvent = BattleLua.Cur.isPassed and LATER_PASS or FIRST_PASS
  Sound.GameAudioMgr:TriggerSimple(result.win and "win" or "lose")
  self.csWin:SetState(result.win and 1 or 0)
  self.csStars:SetState(Stars(result.row.idx))
  self.csGoals:SetState(result.stars)
  self.btnNext.Node.Active = result.next ~= nil
  self.txtHint.Text = result.win and "" or Advice(result.row)
  self.chapterEnd.Node.Active = IsNewsToKeeper(result)
  self:ShowWaysOn()
  self:ShowPurchases()
  self.backKey.TakesKeys = self.result.win and not self.result.next
  for n = 1, 3 do
    self["goal" .. n].Text = GoalText(result.row, n)
  end
  self:ShowRewards()
  GetAnyNotifier.AddLuaListener(self.node.mScrObj, nil)
end

-- Shows what a player who has lost can do, and what he keeps. The text mentions perks and items only if he has any.
function UIResultLua:ShowWaysOn()
  local revives = self.result.win and 0 or BattleLua.Feature(ChapterRun):RevivesLeft()
  local again = not self.result.win and revives == 0
  local hasGains = Battle.BattleItemMgr:GetVisibleItems().Count > 0 or Battle.BattleUsableItemMgr.lstItems.Count > 0
  self.btnRevive.Node.Active = revives > 0
  self.btnAgain.Node.Active = again
  self.txtTerms.Node.Active = revives > 0 or again and hasGains
  if again then
    self.txtTerms.Text = "再来一次：生命全满，手里的一切全丢。"
  elseif hasGains then
    self.txtTerms.Text = "再燃：生命全满，带着手里的一切重打这一关。还剩 " .. revives .. " 次。返回：全丢。"
  else
    self.txtTerms.Text = "再燃：生命全满，重打这一关。还剩 " .. revives .. " 次。"
  end
end

-- Colours the buttons for another try and for the next stage: orange only while the player has the energy for it.
function UIResultLua:ShowPurchases()
  ShowPurchase(self.btnAgain.Node:Get(Image), true, HasEnergyFor(self.result.row.idx))
  if self.result.next then
    ShowPurchase(self.btnNext.Node:Get(Image), true, HasEnergyFor(self.result.next))
  end
end

function UIResultLua:OnHide()
  GetAnyNotifier.RemoveLuaListener(self.node.mScrObj, nil)
end

UIResultLua.OnDestroy = UIResultLua.OnHide

-- After a win, the server gives the rewards and takes the stage's energy. If it is slow, this form may have long been
-- open, or the battle is even being left.
function UIResultLua:OnGetAny(msg)
  self:ShowPurchases()
  if msg.evt == FIRST_PASS or msg.evt == LATER_PASS or msg.evt == THIRD_STAR then
    self:ShowRewards()
  end
end

function UIResultLua:ShowRewards()
  local run = Mod.BattleChapterRun
  local rewards = run:GetItemGainByEvent(self.passEvent)
  local forStars = run:GetItemGainByEvent(THIRD_STAR).lstItem
  for i = 0, forStars.Count - 1 do
    rewards:AppendItem(forStars[i], false)
  end
  self.rewards:ShowItemList(rewards.lstItem)
end

-- Whether the player has the energy for a stage. If not, he is offered more, as he would be on the stage's card.
local function CanEnter(stage)
  if HasEnergyFor(stage) then
    return true
  end
  Show("UIRefill", REFILL_LAYER)
  return false
end

-- A first win may open the next stage, and raise the player's level. So until the server has counted the win, the next
-- stage is not refused as locked.
function UIResultLua:OnClickNext()
  local isCounted = SceneUtils.CheckScenePassed(self.result.row.idx)
  local reason = isCounted and WhyLocked(Conf.SceneConfMgr:GetSceneConf(self.result.next))
  if reason then
    return UI.ShowHUDMsg(reason)
  end
  if CanEnter(self.result.next) then
    Hide("UIResult")
    BattleLua.Feature(ChapterRun):GoOnTo(self.result.next)
  end
end

function UIResultLua:OnClickAgain()
  if CanEnter(self.result.row.idx) then
    ChapterRun.Retry(self.result.row.idx)
  end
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

-- Called by the back key. A player who still hammers it to pause the fight has not seen the result yet.
function UIResultLua:OnBack()
  if self.backKey.TakesClicks then
    self:OnClickBack()
  end
end
