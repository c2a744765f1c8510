-- The way to a fight: map, stage, heroes. "OnShow" and "OnHide" come from the form itself.

Class("UIChapterMapLua", Node)
Class("UIStageInfoLua", Node)
Class("UIHeroesLua", Node)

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

-- What a star is given for, in words.
local goals = {
  Pass = "通过这一关", HPAbove = "结束时生命不低于 %d%%", TimeBelow = "在 %d 秒内通过", BeHitLessThan = "被击中少于 %d 次", PlayerMaxCombo = "打出 %d 连击",
  KillCount = "击碎 %d 个敌人", UltimateCount = "用 %d 次大招", SummonCount = "召唤 %d 次", HitHighCount = "把敌人打上天 %d 次",
}
function GoalText(row, n)
  local name, arg = row["cond_func_" .. n], tonumber(row["cond_arg_" .. n]) or 0
  if name == "HPAbove" then arg = arg // 100 end           -- kept in ten thousandths
  return string.format(goals[name] or name, arg)
end

function UIStageInfoLua:OnShow(fps)
  self.info:ShowScene(StageRow)
  self.csGoals:SetState(Stars(StageRow.idx))
  for n = 1, 3 do self["goal" .. n].Text = GoalText(StageRow, n) end
end

function UIStageInfoLua:OnClickEnter()
  if self.checker:CheckEnterScene(StageRow, 1) then Send.ReqChangeScene(StageRow.idx, nil) end
end

-- A fight takes the hero from the line-up of its category; the lobby shows the current role.
function UIHeroesLua:OnClickChoose()
  if not self.role then return end
  local q = PlayerHeroSkillAssignUtils.QueryRoleSkillAssignBySceneCate(UserSelf.Cur, 1, 0)
  q:SetMainRole(0, self.role)
  PlayerHeroSkillAssignUtils.SendHeroSkillAssign(q, true)
  Send.SendVariable64AndUpdate(Id.VAR_ROLE, 0, self.role.RoleID)
  local chosen = self.role
  When(function() return Func.CurRole == chosen end, function() self:Mark() end)       -- the server confirms it
  UI.ShowHUDMsg("已选用")
end

function UIHeroesLua:OnShow(fps)
  LookAt("Hero")
  local roles = UserSelf.Cur.lstRoles
  self.list:Duplicate(roles.Count)
  for i = 0, roles.Count - 1 do self.list:At(i).Node:Get(UIRoleBtn):ShowRole(roles:At(i)) end
  self:ShowRole(Func.CurRole)
end

function UIHeroesLua:OnHide()
  LookAt("Hall")
  self:Turn(Func.CurRole)
end

function UIHeroesLua:OnClickRole(button) self:ShowRole(button.mRole) end

function UIHeroesLua:ShowRole(role)
  self.txtName.Text = role.ClsName
  self.attrs:ShowAttr(role.MainAttr)
  self:ShowSkills(role.RoleCls)
  if role ~= self.role then self:Turn(role) end
  self:Mark()
end

function UIHeroesLua:ShowSkills(class)
  self.skills:Duplicate(5)
  for slot = 1, 5 do
    local skill, row = Conf.SkillConfMgr:GetListByClsType(class, slot)[0], self.skills:At(slot - 1).Node
    UIUtils.SetAtlasAndSprite(row:Find("Icon"):Get(Image), skill.icon)
    row:Find("Name"):Get(UITextLocalize).Text = skill.name
    row:Find("What"):Get(UITextLocalize).Text = skill.desc_short
  end
end

-- Who is looked at, and who goes into the fights.
function UIHeroesLua:Mark()
  for i = 0, self.list.ActiveCount - 1 do
    local row = self.list:At(i).Node
    local role = row:Get(UIRoleBtn).mRole
    row:Find("On").Active = role == self.role
    row:Find("Used").Active = role == Func.CurRole
  end
  self.btnChoose.Node.Active = self.role ~= Func.CurRole
end

-- He stands in the hall behind the screen.
function UIHeroesLua:Turn(role)
  self.role = role
  if role ~= self.shown then Figure():ShowPlayer(role, "UseBoneSimulation=1") end
  self.shown = role
end

function UIHeroesLua:OnDrag(way) Figure():OnRoleDrag(way) end
