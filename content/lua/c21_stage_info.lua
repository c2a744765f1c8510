-- The card of a stage, with the button that enters it.

local ALL_STARS = 7                                -- a bit for each

Class("UIStageInfoLua", LiveView)

-- The texts for the conditions of stars, by name. The client itself has texts for other conditions.
local goals = {
  Pass = "胜利通关",
  HPAbove = "结束时生命不低于 %d%%",
  BeHitLessThan = "被击中不超过 %d 次",
  PlayerMaxCombo = "打出 %d 连击",
  KillCount = "击碎 %d 个敌人",
  HitFromBackCount = "从背后打中敌人 %d 次",
  SummonCount = "叫 %d 次援助（L 键）",
}

-- The NPCs that the card warns of. The stage's row lists them, as in "Foes=2010,2020".
local function foesOf(row)
  local foes = {}
  for idx in FunctionParamSet.new(row.ext_arg):GetS("Foes"):gmatch("%d+") do
    foes[#foes + 1] = tonumber(idx)
  end
  return foes
end

function GoalText(row, n)
  local name, arg = row["cond_func_" .. n], row["cond_arg_" .. n]
  if not goals[name] then
    local star = BattleStar.Instance:GetBrief(name, arg)
    return star and star:Describe() or name
  end
  local count = tonumber(arg) or 0
  if name == "HPAbove" then count = count // 100 end       -- kept in ten thousandths
  return string.format(goals[name], count)
end

-- The parameter "Stage" is the number of the scene.
function UIStageInfoLua:OnShow(fps)
  self.row = Conf.SceneConfMgr:GetSceneConf(fps:GetI("Stage", 0))
  self:Follow()
end

function UIStageInfoLua:Refresh()
  local row = self.row
  self.info:ShowScene(row)
  self:ShowRewards()
  self.entry:ShowTicketStatus(row)
  local tickets = self.entry.mSts
  local hasTicket = tickets.nRemainTicket > 0
  ShowPurchase(self.imEnter, hasTicket or IsTicketSold(tickets), hasTicket and HasEnergyFor(row.idx))
  self.info.ltxtCostEnergy.Color = self.txtEnter.Color
  self.tickets.Node.Active = tickets.nMaxBuy > 0
  self.csPractice:SetState(row.cate == Category.Practice and 1 or 0)
  self.csGoals:SetState(Stars(row.idx))
  for n = 1, 3 do self["goal" .. n].Text = GoalText(row, n) end

  FillFrom(self.foes, foesOf(row), function(card, idx) card:Get(UINPCButton):ShowNPC(idx, row.lvl, false) end)

  local heroes, lent = Lineup.MainHeroes(row.cate), Lineup.Lent(row.idx)
  if lent.Count > 0 then table.insert(heroes, 1, SceneTempLineupConf.TempRoleConfToRole(lent[0])) end
  self.txtLineup.Text = lent.Count > 0 and Lineup.LentText(lent) or "阵容"
  self.txtLent.Text = lent.Count > 0 and heroes[1].ClsName .. "今晚的本事是定好的，升级不算数。" or ""

  local assist, isFielded = Lineup.FirstAssist(Lineup.For(row)), false
  for _, role in ipairs(heroes) do isFielded = isFielded or role == assist end
  if not isFielded then heroes[#heroes + 1] = assist end
  FillFrom(self.heroes, heroes, function(face, role)
    face:Get(UIRoleBtn):ShowRole(role)
    face:Find("Key").Active = role == assist
  end)
end

-- The list of "info" begins with the rewards for three stars, and those for the win follow. The rewards for stars are
-- given only once, so they are shown apart, and only until the player has them.
function UIStageInfoLua:ShowRewards()
  local idx, rewards = self.row.idx, self.info.btnlstAwards
  local forStars = Conf.ItemGroupConf:GetItemsForEvent1(enum.EventType.EVENT_VARIABLE_SET, Id.VAR_STARS + idx)
  rewards:ShowItemList(rewards.lstItems:GetRange(forStars.Count, rewards.lstItems.Count - forStars.Count))
  self.starItems:ShowItemList(forStars)
  self.forStars.Node.Active = Stars(idx) ~= ALL_STARS
end

function UIStageInfoLua:OnClickLineup()
  Open("UILineup", 1):ShowCategory(self.row.cate, self.row)
end

function UIStageInfoLua:OnClickTicket()
  OfferTicket(self.row.cate)
end

-- If tickets or energy are short, the checker tells the player, and offers more where it can. It would offer a ticket
-- even to a player who cannot pay for it.
function UIStageInfoLua:OnClickEnter()
  local tickets = self.entry.mSts
  if tickets.nRemainTicket == 0 and IsTicketSold(tickets) and not CanPayTicket(tickets) then return end
  if not self.checker:CheckEnterScene(self.row, 1) then return end

  AskBeforeEntering(self.row, function() self.entry:ConfirmChangeScene() end)
end
