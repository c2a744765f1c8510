-- The shop.

Class("UIShopLua", View)

function UILobbyLua:OnClickUIShop() Show("UIShop") end

function UIShopLua:OnShow(fps)
  local shop = Conf.ShopMgr.mMainShop
  self.offers = {}
  FillList(self.list, function(i) return shop:At(i) end, shop and shop.Count or 0, function(row, offer)
    self.offers[row.Name] = offer
    row:Find("Thing"):Get(UIItemButton):ShowItem(Item.CreateTempItem(offer.src.dst_idx, offer.src.dst_num))
    row:Find("Name"):Get(UITextLocalize).Text = offer.src.name
    row:Find("Left"):Get(UITextLocalize).Text = offer.src.var_num > 0 and "今日还可买 " .. offer.RemainBuyCount or ""
    row:Find("Buy/Text"):Get(UITextLocalize).Text = offer.src.src_num
    UIUtils.SetAtlasAndSprite(row:Find("Buy/Coin"):Get(Image), Conf.ItemBaseConf:Find(offer.src.src_idx).icon)
  end)
end

function UIShopLua:OnClickBuy(button)
  Send.SendEvent2(enum.EventType.EVENT_ITEM_BUY, self.offers[button.Node.Parent.Name].src.id, 1)
  self.node:DelayCall(0.5, "OnShow", nil)
end
