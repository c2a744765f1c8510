-- The map of the chapters. "OnShow" and "OnHide" come from the form itself.

Class("UIChapterMapLua", View)

-- A bit for each star that was earned in a stage.
function Stars(idx) return Func.GetVariableNum(Id.VAR_STARS + idx, 0) end

-- Chapters on the map: category and number. What has no story is always open.
local chapters = {{1, 1}, {1, 2}, {8, 1}, {9, 1}}

function UIChapterMapLua:OnShow(fps)
  self.chapters:Duplicate(#chapters)
  for i, at in ipairs(chapters) do
    local button = self.chapters:At(i - 1).Node:Get(UIChapterBtn)
    button:ShowChapter(Conf.SceneConfMgr:GetChapterDetail(at[1], at[2]).chconf)
    if at[1] == 9 then button.csLock:SetState(0) end
  end
  self:ShowChapter(self.shown or Conf.SceneConfMgr:GetChapterDetail(1, 1))
end

function UIChapterMapLua:OnClickChapter(button)
  if button.csLock.nLastState == 1 then return UI.ShowHUDMsg("先打通前面的关卡") end
  self:ShowChapter(Conf.SceneConfMgr:GetChapterDetail(button.chap.cate, button.chap.serial))
end

function UIChapterMapLua:ShowChapter(chapter)
  self.shown, self.txtTitle.Text = chapter, chapter.chconf.name
  self.page:ShowChapter(chapter)
  local passed = SceneUtils.CheckScenePassed
  for i = 0, self.page.Count - 1 do                        -- states: 0 passed, 1 current, 2 next
    local button = self.page:At(i)
    local idx = button.mPveConf.idx
    button:ShowPveState(passed(idx) and 0 or (i == 0 or passed(idx - 1)) and 1 or 2)
    button.Node:Find("Stars"):Get(UIChildrenSwitcher):SetState(Stars(idx))
    if i > 0 then self.page.trPathParent:Child(i - 1):Find("Lit").Active = passed(idx - 1) end
  end
end

function UIChapterMapLua:OnClickBtnPve(button)
  StageRow = button.mPveConf
  Show("UIStageInfo", 1)
end
