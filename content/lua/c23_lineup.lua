-- Who goes into battles. Each category of stages has a line-up; practice follows that of the story.

Lineup = {}

local function query(cate)
  return PlayerHeroSkillAssignUtils.QueryRoleSkillAssignBySceneCate(Func.CurUser, cate, 0)
end

local function heroAt(lineup, place)
  if place.given then return place.given end
  if place.assists then return lineup:GetSummonRole(place.slot) end
  return lineup:GetMainRole(place.slot)
end

local function put(lineup, place, role)
  if place.assists then lineup:SetSummonRole(place.slot, role) else lineup:SetMainRole(place.slot, role) end
end

-- The hero who assists: the one whom the line-up names, else the first who stays at home, else one on the bench.
-- "isBenched" tells whether a hero of the line-up waits there.
function Lineup.Assist(lineup, isBenched)
  local chosen = lineup:GetSummonRole(0)
  if chosen then return chosen end

  local owned, fielded, benched = Func.CurUser.lstRoles, {}, nil
  for slot = 0, lineup.MainRoleCount - 1 do
    local role = lineup:GetMainRole(slot)
    if role then
      fielded[role.RoleCls] = true
      if not owned:FindByID(role.RoleID) then fielded[Func.CurRoleCls] = true end      -- an ally of the lent hero
      if isBenched(role) then benched = role end
    end
  end
  for _, role in ipairs(Collect(owned)) do
    if not fielded[role.RoleCls] then return role end
  end
  return benched
end

-- The hero who will assist when a battle with this line-up begins.
function Lineup.FirstAssist(lineup)
  return Lineup.Assist(lineup, function(role) return role ~= lineup:GetMainRole(0) end)
end

-- The line-up for a stage. If the stage lends the player a hero, he leads, and the player's own line-up stays at home.
function Lineup.For(row)
  local lent = Lineup.Lent(row.idx)
  if lent.Count == 0 then return query(row.cate) end

  local lineup = PlayerHeroSkillAssignUtils.EmptyRoleSkillAssignBySceneCate(row.cate, 0)
  local hero = SceneTempLineupConf.TempRoleConfToRole(lent[0])
  hero:SetMainAttr(Lineup.LentStrength(lent))
  lineup:SetMainRole(0, hero)
  return lineup
end

-- The places of a category's line-up, the leader's first.
function Lineup.Places(cate)
  local lineup, places = query(cate), {{slot = 0, job = "先锋", what = "最先上场"}}
  for slot = 1, lineup.MainRoleCount - 1 do
    places[#places + 1] = {slot = slot, job = "替补", what = "按 K 换上"}
  end
  for slot = 0, lineup.SummonRoleCount - 1 do
    places[#places + 1] = {slot = slot, assists = true, job = "援助", what = "按 L 叫来"}
  end
  return places
end

-- The places for a stage that lends a hero. The player can only choose his own leader, who comes along.
local function placesBesideLent(row)
  local lineup = Lineup.For(row)
  local assist = Lineup.FirstAssist(lineup)
  return {
    {given = lineup:GetMainRole(0), job = "先锋", what = "今晚的你"},
    {slot = 0, job = "同伴", what = "你自己的先锋"},
    assist and {given = assist, job = "援助", what = "按 L 叫来"},
  }
end

function Lineup.MainHeroes(cate)
  local lineup, found = query(cate), {}
  for slot = 0, lineup.MainRoleCount - 1 do found[#found + 1] = lineup:GetMainRole(slot) end
  return found
end

-- A list with the row of the hero whom a stage lends the player to steer; empty for most stages. If the stage has two
-- rows, the second is for players whose own leader is the hero of the first.
function Lineup.Lent(scene)
  local rows = Conf.SceneTempLineupConf:GetTempLineupList(scene)
  if rows.Count > 1 then rows:RemoveAt(rows[0].roleCls == Func.CurRoleCls and 0 or 1) end
  return rows
end

-- The strength of a lent hero, which the stage sets. Upgrades do not count.
function Lineup.LentStrength(rows)
  local strength = RoleBattleAttr.new()
  strength.lvl = rows[0].roleLvl
  strength.hp = rows[0].hp
  strength.atk = rows[0].atk
  strength.def = rows[0].def
  return strength
end

function Lineup.LentText(rows)
  return "今晚你是" .. Conf.RoleBaseConfig:FindRoleBaseByClass(rows[0].roleCls).name
end

-- Puts a hero on a place of the line-up. If he had another place, the hero whom he displaces goes there.
function Lineup.Place(cate, place, role)
  local lineup = query(cate)
  local displaced = heroAt(lineup, place)
  if place.assists and place.slot == 0 then
    displaced = Lineup.Assist(lineup, function() return false end)      -- stands there even if nobody chose him
  end
  for _, other in ipairs(Lineup.Places(cate)) do
    if heroAt(lineup, other) == role then put(lineup, other, displaced) end
  end
  put(lineup, place, role)

  local leader = lineup:GetMainRole(0)
  if not leader then return UI.ShowHUDMsg("先锋不能空着") end
  PlayerHeroSkillAssignUtils.SendHeroSkillAssign(lineup, false)
  if cate ~= Category.Story then return end

  -- Practice gets the same line-up, as far as it has places. The leader of the story is also the hero in the hall.
  local practice = PlayerHeroSkillAssignUtils.EmptyRoleSkillAssignBySceneCate(Category.Practice, 0)
  for _, own in ipairs(Lineup.Places(Category.Practice)) do put(practice, own, heroAt(lineup, own)) end
  practice.arTechBall = lineup.arTechBall
  PlayerHeroSkillAssignUtils.SendHeroSkillAssign(practice, false)
  Send.SendVariable64(Id.VAR_ROLE, leader.RoleCls, leader.RoleID)
end

Class("UILineupLua", LiveView)

local tabs = {Category.Story, Category.Heart}

function UILineupLua:OnShow(fps)
  self.cate = self.cate or Category.Story
  self.chosen = 1
  self:Follow()
end

-- Shows the line-up of a category. If it is opened for a stage that lends a hero, it shows who comes to that stage.
function UILineupLua:ShowCategory(cate, stage)
  self.lender = stage and Lineup.Lent(stage.idx).Count > 0 and stage or nil
  self.tabs:SetSelection(self.tabs:At(cate == Category.Heart and 1 or 0), false)
  self:OnTabChange()
end

-- Also called by the tabs.
function UILineupLua:OnTabChange()
  self.cate = tabs[self.tabs:GetCurIndex() + 1]
  self.chosen = self:HasLent() and 2 or 1
  self:Refresh()
end

function UILineupLua:HasLent()
  return self.lender ~= nil and self.lender.cate == self.cate
end

function UILineupLua:Places()
  return self:HasLent() and placesBesideLent(self.lender) or Lineup.Places(self.cate)
end

function UILineupLua:Refresh()
  local lineup, places = query(self.cate), self:Places()
  FillFrom(self.places, places, function(card, place)
    local comesUnasked = place.assists and place.slot == 0
    card:Get(UIRoleBtn):ShowRole(heroAt(lineup, place) or comesUnasked and Lineup.FirstAssist(lineup) or nil)
    card:Find("Job"):Get(UITextLocalize).Text = place.job
    card:Find("What"):Get(UITextLocalize).Text = place.what
    card:Find("On").Active = place == places[self.chosen]
  end)
  FillFrom(self.heroes, Collect(Func.CurUser.lstRoles), function(card, role) card:Get(UIRoleBtn):ShowRole(role) end)
  self.attrs:ShowAttrForHeroAssign(self:HasLent() and Lineup.For(self.lender) or lineup)
  self.txtNote.Text = self:HasLent() and "今晚只能换同伴：点一位英雄。" or "先点一个位置，再点一位英雄。"
end

function UILineupLua:OnClickPlace(card)
  local chosen = self.places:IndexOf(card) + 1
  if self:Places()[chosen].slot == nil then return UI.ShowHUDMsg(self.txtNote.Text) end
  self.chosen = chosen
  self:Refresh()
end

function UILineupLua:OnClickHero(card)
  Lineup.Place(self.cate, self:Places()[self.chosen], card.mRole)
end
