-- The heroes' screen: who there is, what he wears and what he can do. He himself stands in the hall behind it.

Class("UIHeroesLua", LiveView)

-- The skill slots that the screen shows, with their keys. The dodge is the same for all heroes.
local SharedClass = 100
local moves = {
  {slot = 1, key = "J"},
  {slot = 2, key = "H"},
  {slot = 3, key = "U"},
  {slot = 4, key = "I"},
  {slot = 5, key = "O"},
  {slot = 7, key = "空格", class = SharedClass},
}

-- Announces heroes who have joined the player, one after the other and each only once. Called when the lobby starts.
-- The player may have much to read then, so each welcome waits until nothing else is shown.
function WelcomeNewHero()
  local roles, met = Func.CurUser.lstRoles, Func.GetVariableNum(Id.VAR_HEROES_MET, 1)
  if roles.Count <= met then return end

  When(IsHallQuiet, function()
    Send.SendVariableAndUpdate(Id.VAR_HEROES_MET, met + 1)
    ShowTip(roles:At(met).ClsName .. "加入了！去「英雄」看看。")
    WelcomeNewHero()
  end)
end

-- The client sets "ReShow" when a screen that covered this one has closed. Then the player still sees the same hero.
function UIHeroesLua:OnShow(fps)
  LookAt("Hero")
  if not fps:Get("ReShow") then
    self.class = Func.CurRoleCls
    self.move = moves[1]
  end
  fps:Set("ReShow", nil)                           -- the form keeps its parameters for the next time
  self:Follow()
end

function UIHeroesLua:OnHide()
  self:Unfollow()
  LookAt("Hall")
end

function UIHeroesLua:Refresh()
  local role = RoleOfClass(self.class)
  ShowFigure(role)
  FillFrom(self.list, Heroes, function(row, hero) self:ShowRow(row, hero) end)
  self.card:ShowRole(role)
  self.attrs:ShowAttr(role.MainAttr)
  self:ShowGear(role)
  self:ShowMoves()
  self.btnChoose.Node.Active = self.class ~= Func.CurRoleCls
  self.txtChosen.Node.Active = self.class == Func.CurRoleCls
end

function UIHeroesLua:ShowRow(row, hero)
  local card, role = row:Get(UIRoleBtn), RoleOfClass(hero.class)
  if role then
    card:ShowRole(role)
  else
    card:ShowRoleClass(hero.class)
    row:Find("Joins"):Get(UITextLocalize).Text = WhenHeroJoins(hero.class)
  end
  row:Find("On").Active = hero.class == self.class
  row:Find("Used").Active = hero.class == Func.CurRoleCls
end

function UIHeroesLua:ShowGear(role)
  for _, slot in ipairs{self.weapon, self.dress} do
    local item = role:GetItemByField(slot.field)
    slot.btnItem.Node.Active = item ~= nil
    slot.btnItem:ShowItem(item)
  end
  self.dress.Node.Active = Conf.ItemBaseConf:Find(Id.ITEM_DRESS).cls == self.class      -- the others have only one
  self.spare:ShowItemList(ItemsWhere(function(item) return item.pro.cls == self.class and not WearerOf(item) end))
end

-- The factor by which the first hit of an act, a blow or a projectile, multiplies the attack. It is 1 for an act
-- without a hit, such as the wind-up of a held skill; the blows while the button is held have the factor 1, too.
local function FirstHit(act)
  local boxes, scale = act.arAttackBox, 1
  if boxes.Length == 0 and act.arShootConf.Length > 0 then
    local shot = act.arShootConf[0]
    boxes, scale = ShootConfMgr.Instance():GetPro(shot.nShootID).arShootState[0].arAttBox, shot.fDamageScale
  end
  if boxes.Length == 0 then return 1 end
  return scale * PlayerHitProMgr.Instance():Find(boxes[0].mBox.nHitProID).mDamage.fAttackDamage
end

-- The strength of a skill's first hit, as a multiple of the hero's attack. As in a battle, the hero's own acts override
-- those that all heroes share.
local function StrengthOf(skill, class)
  local detail = skill.skdetail_base
  local acts = Conf.PlayerActConfMgr
  local act = acts:GetActConf(class, detail.act_id) or acts:GetActConf(SharedClass, detail.act_id)
  return skill.skattr.damrate * detail.dam_pve / detail.dam_ref * FirstHit(act)
end

function UIHeroesLua:ShowMoves()
  FillFrom(self.slots, moves, function(row, move)
    local slot = row:Get(UISkillSlot)
    local first = Conf.SkillConfMgr:GetListByClsType(move.class or self.class, move.slot)[0]
    local skill = SkillItem.CreateTempSkillItem(first.idx, Figure().mPlayerObj)
    slot:ShowSkill(skill)
    slot:SelSelection(move == self.move)
    slot.imEquipped.Node.Active = slot.bSel
    if slot.bSel then
      skill.skattr.damrate = StrengthOf(skill, self.class) + 0.001      -- for the description, which rounds it down
      self.skill:ShowItem(skill)
    end
  end)
  self.skill.ltxtSkillLvl.Text = "按键：" .. self.move.key
end

function UIHeroesLua:OnClickRole(card)
  if not card.mRole then return UI.ShowHUDMsg(card.Node:Find("Joins"):Get(UITextLocalize).Text) end
  self.class = card.nClass
  self:Refresh()
end

function UIHeroesLua:OnClickSkill(button)
  self.move = moves[self.slots:IndexOf(button) + 1]
  self:ShowMoves()
end

-- Only the slot for the dress can be empty: a hero always has a weapon.
function UIHeroesLua:OnClickEmptySlot()
  local dress = Func.ItemPackage:FindByIdx(Id.ITEM_DRESS)
  if dress then
    ViewItem(dress)
  else
    OpenWorkshop()
  end
end

function UIHeroesLua:OnClickChoose()
  local role = RoleOfClass(self.class)
  Lineup.Place(Category.Story, Lineup.Places(Category.Story)[1], role)
  Cheer(role.ClsName .. "打头阵！")
end

function UIHeroesLua:OnClickLineup()
  Open("UILineup", 1):ShowCategory(Category.Story)
end

function UIHeroesLua:OnDrag(way)
  Figure():OnRoleDrag(way)
end
