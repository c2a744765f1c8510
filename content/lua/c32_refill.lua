-- The ways to more energy. The money panel offers them; when energy is short, so do the card of a stage and the screen
-- of a battle's result.

Class("UIRefillLua", LiveView)

Class("EnergyOfferLua", View)

-- What energy costs now; nil when no more can be bought today.
local function energyPrice()
  local query = PlayerItemUtils.QueryBuyVariable(Id.ITEM_ENERGY)
  return query.IsValid and query.RemainTimes > 0 and query.vcost.val or nil
end

-- Colours the button of a ui/part/energy-offer; the price is written by the part itself.
function ShowEnergyPrice(button)
  local price = energyPrice()
  ShowPurchase(button, price ~= nil, price ~= nil and ItemCount(Id.ITEM_JADE) >= price)
end

function EnergyOfferLua:OnClickBuy()
  local price = energyPrice()
  if not price or CanPay(Id.ITEM_JADE, price) then self.purchase:OnBtnBuy() end
end

-- After a battle, the plus signs of the money panel have nowhere to lead.
function UIRefillLua:OnShow()
  for _, purse in ipairs{"Energy", "Gold", "Jade"} do
    self.money.Node:Find(purse .. "/Add").Active = Lobby.UI ~= nil
  end
  self:Follow()
end

-- Called by the back key after a battle.
function UIRefillLua:OnBack()
  Hide("UIRefill")
end

function UIRefillLua:Refresh()
  local wood = Conf.ShopMgr:GetItemByMallAndItemIdx(Mall.Daily, Id.ITEM_ENERGY)
  self.wood.Node.Active = wood ~= nil
  if wood then UI.GetScriptClass(self.wood):Show(wood) end
  self.cake:ShowItem(Item.CreateTempItem(Id.ITEM_CAKE, 1))
  self.txtCakes.Text = "火力 +" .. EnergyIn(Id.ITEM_CAKE) .. " · 持有：" .. ItemCount(Id.ITEM_CAKE)
  ShowPurchase(self.imEat, true, ItemCount(Id.ITEM_CAKE) > 0)
  ShowEnergyPrice(self.imEnergyBuy)
end

function UIRefillLua:OnClickEat()
  if CanPay(Id.ITEM_CAKE, 1) then Send.SendEvent2(enum.EventType.EVENT_ITEM_USE, Id.ITEM_CAKE, 1) end
end
