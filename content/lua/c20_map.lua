-- The map of the chapters.

Class("UIChapterMapLua", View)

-- Category and number of each chapter, from the top.
local chapters = {{Category.Story, 1}, {Category.Story, 2}, {Category.Heart, 1}, {Category.Practice, 1}}

-- The values of the variables VAR_CHAPTER_SEEN + chapter: seen, and seen since its last stage was won.
local SEEN, SEEN_WON = 1, 2

local function note(variable, value)
  if Func.GetVariableNum(variable, 0) ~= value then Send.SendVariableAndUpdate(variable, value) end
end

-- Notes the chapter of a stage as seen, and as the one at which the map opens next. ChapterRun.Enter calls it, too, so
-- the map opens where the player has last been.
function ShowOnMap(row)
  local chapter = Conf.SceneConfMgr:GetChapterByPVE(row.idx)
  if not chapter then return end
  note(Id.VAR_MAP_CHAPTER, chapter.startscene)
  note(Id.VAR_CHAPTER_SEEN + chapter.idx, SceneUtils.CheckScenePassed(chapter.endscene) and SEEN_WON or SEEN)
end

local function lastChapter()
  local stage = Func.GetVariableNum(Id.VAR_MAP_CHAPTER, 0)
  local last = Conf.SceneConfMgr:GetChapterByPVE(stage) or Conf.SceneConfMgr:GetChapterByPVE(Id.SCENE_MARKET)
  return Conf.SceneConfMgr:GetChapterDetail(last.cate, last.serial)
end

-- A bit for each star that was earned in a stage.
function Stars(idx)
  return Func.GetVariableNum(Id.VAR_STARS + idx, 0)
end

-- Why a stage cannot be entered yet; nil when it can.
function WhyLocked(row)
  if row.pre_a ~= 0 and not SceneUtils.CheckScenePassed(row.pre_a) then
    return "先打通「" .. Conf.SceneConfMgr:GetSceneConf(row.pre_a).name .. "」"
  end
  if Func.CurUserLvl < row.lvl then return row.lvl .. " 级才能进" end
end

-- Whether the player has the energy that a stage costs.
function HasEnergyFor(idx)
  return ItemCount(Id.ITEM_ENERGY) >= SceneUtils.GetSceneCostEnergy(Conf.SceneConfMgr:GetSceneConf(idx))
end

-- Whether a chapter that was locked is open now, and the player has neither won its first stage nor seen the chapter on
-- the map.
local function isNew(chapter)
  local first = chapter:At(0)
  return first.pre_a ~= 0 and not WhyLocked(first) and not SceneUtils.CheckScenePassed(first.idx)
    and Func.GetVariableNum(Id.VAR_CHAPTER_SEEN + chapter.chconf.idx, 0) == 0
end

-- Whether the chapter has an open stage that the player has never won. Practice cannot be won.
local function isToBeWon(chapter)
  for i = 0, chapter.Count - 1 do
    local row = chapter:At(i)
    if row.cate ~= Category.Practice and not WhyLocked(row) and not SceneUtils.CheckScenePassed(row.idx) then
      return true
    end
  end
  return false
end

local function turnTo(isWanted)
  for _, at in ipairs(chapters) do
    local chapter = Conf.SceneConfMgr:GetChapterDetail(at[1], at[2])
    if isWanted(chapter) then return ShowOnMap(chapter:At(0)) end
  end
end

-- Opens the map at the player's last chapter. After practice, and once he has won the last stage of his chapter, the map
-- turns to the first chapter that has an open stage left to win. If he has seen the won chapter again, the map only turns
-- to new chapters.
function UILobbyLua:OnClickFight()
  local last = lastChapter().chconf
  if last.cate == Category.Practice then
    turnTo(isToBeWon)
  elseif SceneUtils.CheckScenePassed(last.endscene) then
    local hasSeenIt = Func.GetVariableNum(Id.VAR_CHAPTER_SEEN + last.idx, 0) == SEEN_WON
    turnTo(hasSeenIt and isNew or isToBeWon)
  end
  Show("UIChapterMap")
end

local function chapterOf(button)
  return Conf.SceneConfMgr:GetChapterDetail(button.chap.cate, button.chap.serial)
end

function UIChapterMapLua:OnShow(fps)
  FillFrom(self.chapters, chapters, function(row, at)
    local button, chapter = row:Get(UIChapterBtn), Conf.SceneConfMgr:GetChapterDetail(at[1], at[2])
    button:ShowChapter(chapter.chconf)
    button.csLock:SetState(WhyLocked(chapter:At(0)) and 1 or 0)
  end)
  self:ShowChapter(lastChapter())
end

function UIChapterMapLua:OnClickChapter(button)
  local chapter = chapterOf(button)
  local reason = WhyLocked(chapter:At(0))
  if reason then return UI.ShowHUDMsg(reason) end

  -- Sent even if the variable already has this value: the answer to another choice may still be on its way, and would
  -- change it.
  Send.SendVariableAndUpdate(Id.VAR_MAP_CHAPTER, button.chap.startscene)
  self:ShowChapter(chapter)
end

function UIChapterMapLua:ShowChapter(chapter)
  ShowOnMap(chapter:At(0))
  self.txtTitle.Text = chapter.chconf.name
  for i = 0, self.chapters.ActiveCount - 1 do
    local button = self.chapters:At(i).Node:Get(UIChapterBtn)
    button.csSel:SetState(button.chap == chapter.chconf and 1 or 0)
  end

  self.page:ShowChapter(chapter)
  for i = 0, self.page.Count - 1 do self:ShowStage(self.page:At(i), i) end

  -- A single stage takes the middle position.
  if self.page.Count == 1 then self.page:At(0).Node.Position = self.page.trPosParent:Child(1).Position end
end

function UIChapterMapLua:ShowStage(button, place)
  local row = button.mPveConf
  local isPractice, isLocked = row.cate == Category.Practice, WhyLocked(row) ~= nil
  local isNext = not isLocked and not SceneUtils.CheckScenePassed(row.idx)
  if isNext then
    button:ShowPveState(UIPVEBtn.PVE_STATE_CUR)
  elseif isLocked then
    button:ShowPveState(UIPVEBtn.PVE_STATE_NEXT)
  else
    button:ShowPveState(UIPVEBtn.PVE_STATE_PASSED)
  end
  local isOnlyOne = self.page.Count == 1 and not isLocked
  button.Node:Get(UIMainButton).TakesKeys = isNext or isOnlyOne

  local stars = button.Node:Find("Stars")
  stars.Active = not (isLocked or isPractice)
  stars:Get(UIChildrenSwitcher):SetState(Stars(row.idx))
  if place > 0 then self.page.trPathParent:Child(place - 1):Find("Lit").Active = not isLocked end
end

-- Called by the stage buttons; the page gives them this name as their event.
function UIChapterMapLua:OnClickBtnPve(button)
  local reason = WhyLocked(button.mPveConf)
  if reason then return UI.ShowHUDMsg(reason) end
  Show("UIStageInfo", 1, {Stage = button.mPveConf.idx})
end
