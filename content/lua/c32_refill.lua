-- The ways to more energy, offered by the money panel and wherever it is short.

Class("UIRefillLua", LiveView)

UIRefillLua.OnShow = LiveView.Follow

function UIRefillLua:Refresh()
  local wood = Conf.ShopMgr:GetItemByMallAndItemIdx(Mall.Daily, Id.ITEM_ENERGY)
  self.wood.Node.Active = wood ~= nil
  if wood then UI.GetScriptClass(self.wood):Show(wood) end
  self.cake:ShowItem(Item.CreateTempItem(Id.ITEM_CAKE, 1))
  self.txtCakes.Text = "已有 " .. ItemCount(Id.ITEM_CAKE)
end

function UIRefillLua:OnClickEat()
  if CanPay(Id.ITEM_CAKE, 1) then Send.SendEvent2(enum.EventType.EVENT_ITEM_USE, Id.ITEM_CAKE, 1) end
end
