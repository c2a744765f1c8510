-- The heroes' screen.

Class("UIHeroesLua", View)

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
  ShowFigure(role)
end

function UIHeroesLua:OnDrag(way) Figure():OnRoleDrag(way) end
