-- What several screens share: items, heroes, purchases, and views of the player's records.

-- A hero's slots for gear.
Field = {Weapon = 1, Dress = 2}

-- The shops of the table ItemMall.
Mall = {Daily = 1, Lots = 2, Charge = 3}

-- The categories of stages.
Category = {Story = 1, Heart = 8, Practice = 9}

function ItemName(idx)
  return Conf.ItemBaseConf:Find(idx).name
end

-- How many of a kind the player has. Glass that is sold for money has an id of its own, but counts as ordinary Glass.
function ItemCount(idx)
  return Func.ItemPackage:GetItemNum(idx == Id.ITEM_JADE_PAID and Id.ITEM_JADE or idx)
end

-- The player's hero of a class; nil while he has not joined.
function RoleOfClass(class)
  return Func.CurUser.lstRoles:FindByClass(class)
end

-- When the hero of a class joins, for players who do not have him yet.
function WhenHeroJoins(class)
  for _, hero in ipairs(Heroes) do
    if hero.class == class then return "打通 " .. SceneUtils.PveIdxToPveTitle(hero.after) .. " 后加入" end
  end
end

-- The hero who wears an item, if anybody does.
function WearerOf(item)
  return PlayerUtils.QueryRoleEquipByItem(Func.CurUser, item).role
end

-- The items of the bag that pass a test, in the order of their kinds.
function ItemsWhere(test)
  local found, bag = {}, Func.ItemPackage
  for i = 0, bag.Count - 1 do
    if test(bag:At(i)) then found[#found + 1] = bag:At(i) end
  end
  table.sort(found, function(a, b) return a.idx < b.idx or a.idx == b.idx and a.id < b.id end)
  return found
end

local PurchaseLook = {
  ready = {sprite = "Theme/button_main", text = {r = 0.11, g = 0.12, b = 0.15, a = 1}},
  plain = {sprite = "Theme/button", text = {r = 0.96, g = 0.92, b = 0.87, a = 1}},
  off = {sprite = "Theme/button_off", text = {r = 0.8, g = 0.78, b = 0.74, a = 1}},
}

-- Colours a button that buys or makes something: orange only while a click would do so, blue while the player lacks
-- something for it or has no use for it, grey while it is impossible. It takes the click in any case.
function ShowPurchase(button, isPossible, isReady)
  local look = isPossible and (isReady and PurchaseLook.ready or PurchaseLook.plain) or PurchaseLook.off
  UIUtils.SetAtlasAndSprite(button, look.sprite)
  button.Node:Below(UITextLocalize, true).Color = look.text
end

-- Chooses a tab of a UITabPage by its number from 0, as a tap would.
function SelectTab(pages, index)
  pages.tggTabs:SetSelection(pages.tggTabs:At(index), false)
  pages:ShowPage(index, true)
end

-- Shows a form and returns its script object.
function Open(name, layer)
  Show(name, layer)
  return UI.GetScriptClass(Lobby.UI:FindFormByName(name))
end

-- The base of screens that show the player's records. "Follow" runs the screen's "Refresh" at once, and again after the
-- server's pushes.
Class("LiveView", View)

function LiveView:Follow()
  self:Unfollow()                                  -- a listener that was added twice would be called twice
  GetAnyNotifier.AddLuaListener(self, self.OnPush)
  self:Refresh()
end

function LiveView:Unfollow()
  self.purchase = nil
  GetAnyNotifier.RemoveLuaListener(self, self.OnPush)
  self.node:CancelDelayCall("Refresh")
end

-- One answer may bring many pushes, after which the screen is refreshed only once.
function LiveView:OnPush()
  if not self.node:IsDoingDelayCall("Refresh") then self.node:DelayCall(0, "Refresh", nil) end
end

LiveView.OnHide = LiveView.Unfollow

function LiveView:OnDestroy()
  GetAnyNotifier.RemoveLuaListener(self, self.OnPush)
end

-- The first kind of a query that the player lacks and cannot buy; nil if he can get all of it together. What the query
-- itself takes is not there to buy with.
function FirstOutOfReach(query)
  local left = {}
  for cost in each(query.lstCost) do
    left[cost.idx] = (left[cost.idx] or ItemCount(cost.idx)) - cost.reqnum
  end
  for cost in each(query.lstCost) do
    if left[cost.idx] < 0 and not UIItemCostAndFastBuy.FindOffer(cost.idx) then return cost.idx end
  end
  for cost in each(query.lstCost) do
    local missing = -left[cost.idx]
    if missing > 0 then
      local offer = UIItemCostAndFastBuy.FindOffer(cost.idx)
      left[cost.idx] = 0
      left[offer.src_idx] = (left[offer.src_idx] or ItemCount(offer.src_idx)) - missing * offer.src_num
      if left[offer.src_idx] < 0 then return cost.idx end
    end
  end
end

-- Runs "act" once the player has all that an upgrade or transform query asks for. The view's "fastBuy" offers to buy
-- what is missing, one kind after the other, but only if the player can pay for all of it. Otherwise he reads what he
-- lacks: the item, not the money for it.
function LiveView:WhenAffordable(query, act)
  self.purchase = nil
  local lacking = FirstOutOfReach(query)
  if lacking then return UI.ShowHUDMsg(ItemName(lacking) .. "不够") end

  for cost in each(query.lstCost) do
    if ItemCount(cost.idx) < cost.reqnum then return self:BuyMissing(cost, query, act) end
  end
  act()
end

function LiveView:BuyMissing(cost, query, act)
  local missing = cost.reqnum - ItemCount(cost.idx)
  self.purchase = {query = query, act = function()
    UseUpUnseen(cost.idx, missing)
    act()
  end}
  self.fastBuy:ShowCost(cost.idx, cost.reqnum)
  self.fastBuy:OnFastUse()
end

-- Called by the UIItemCostAndFastBuy when a purchase has ended, but also at later changes of the bag.
function LiveView:OnFastBuy(widget)
  local purchase = self.purchase
  self.purchase = nil
  if purchase and widget.nResult == UIItemCostAndFastBuy.RESULT_SUCC then
    self:WhenAffordable(purchase.query, purchase.act)
  end
end
