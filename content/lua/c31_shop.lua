-- The shop: the day's offers, supplies, lots, and jade for real money.

Class("UIShopLua", LiveView)
Class("OfferLua", View)

local Event = enum.EventType
local Tab = {Today = 0, Supplies = 1, Lots = 2, Charge = 3}
local SecondsOfDay = 24 * 60 * 60
local LotType = 1
local NoUse = "已经用不上了"

function UILobbyLua:OnClickUIShop()
  SelectTab(Open("UIShop").tabs, Tab.Today)
end

-- Closes the popups, which would cover the shop. The screen below stays, for the way back.
local function openFromPurse(tab)
  local top = Lobby.UI:GetActiveForm()
  while top and top.nModalLayer > 0 do
    UI.HideForm(top)
    top = Lobby.UI:GetActiveForm()
  end
  SelectTab(Open("UIShop").tabs, tab)
end

-- Called by the money panel, by the stages' entry check and by a UIBuyEnergy. "type" is "gold" or "energy".
function UILobbyLua:InvokeUIBuyFast(fps)
  if fps:GetS("type") == "energy" then return Show("UIRefill", 2) end
  openFromPurse(Tab.Today)
  UI.ShowHUDMsg("铜钱靠打关卡挣，也可以用琉璃换一袋")
end

-- Called by the money panel.
function UILobbyLua:InvokeUICharge(fps)
  openFromPurse(Tab.Charge)
end

-- Called by a UIBuyEnergy.
function UILobbyLua:InvokeUIBuyTickets(fps)
  OfferTicket(fps:GetI("SceneCate", 0))
end

-- True when the player can pay; else he is told what is short.
function CanPay(idx, price)
  if ItemCount(idx) >= price then return true end
  UI.ShowHUDMsg(ItemName(idx) .. "不够")
  return false
end

-- Whether one more try at a stage can be bought today.
function IsTicketSold(status)
  return status.nCurBuy < status.nMaxBuy
end

-- True when the player can pay for one more try; else he is told the price.
function CanPayTicket(status)
  if ItemCount(Id.ITEM_JADE) >= status.nCurBuyCost then return true end
  UI.ShowHUDMsg("加一次要 " .. status.nCurBuyCost .. " 琉璃，还不够")
  return false
end

-- Why the stages of a category cannot be entered yet; nil when they can.
local function whyAllLocked(cate)
  return WhyLocked(Conf.SceneConfMgr:GetChapterDetail(cate, 1):At(0))
end

function OfferTicket(cate)
  local status, lock = SceneUtils.GetSceneTicketStatusByCate(cate), whyAllLocked(cate)
  if lock then return UI.ShowHUDMsg(lock) end
  if not IsTicketSold(status) then return UI.ShowHUDMsg("今天不能再买了。") end
  if not CanPayTicket(status) then return end

  UIMessageBox.ShowMessageCS("提示", "花 " .. status.nCurBuyCost .. " 琉璃加一次？只在今天有效。", function(answer)
    if answer.result == UIMessageBox.RESULT_OK then SceneUtils.BuyTicket1ByCate(cate) end
  end, nil)
end

-- What a shop offers today, as a table. The server gives the day's seed and picks the same rows with it.
local function offersOf(mall)
  local seed = Func.GetTheLatestVaribaleNum(Id.VAR_SHOP_SEED + mall, 0)
  return Collect(Conf.ShopMgr:GetShopItemListByMalltypeAndSeed(mall, seed))
end

-- Whether an item is a material that the player cannot use any more.
local function isUseless(idx)
  local isMaterial = idx ~= 0 and Conf.ItemBaseConf:Find(idx).type == enum.ItemClass.ITEM_CLASS_STUFF
  return isMaterial and #OpenRecipes(idx) == 0 and not IsForUpgrades(idx)
end

-- How much energy an item gives, at once or when the player uses it.
function EnergyIn(idx)
  if idx == Id.ITEM_ENERGY then return 1 end
  for gain in each(Conf.ItemGroupConf:GetItemsForEvent1(Event.EVENT_ITEM_USE, idx)) do
    if gain.idx == Id.ITEM_ENERGY then return gain.num end
  end
  return 0
end

local function showOffer(card, offer)
  UI.GetScriptClass(card):Show(offer)
end

UIShopLua.OnShow = LiveView.Follow

-- Called by the tabs.
function UIShopLua:OnPageChange()
  self:Refresh()
end

function UIShopLua:Refresh()
  self.tabs.tggTabs:At(Tab.Lots).Node.Active = #offersOf(Mall.Lots) > 0
  local tab = self.tabs:GetActivePageIndex()
  if tab == Tab.Today then
    self:ShowToday()
  elseif tab == Tab.Supplies then
    self:ShowSupplies()
  elseif tab == Tab.Lots then
    self:ShowLots()
  else
    self:ShowCharges()
  end
end

function UIShopLua:ShowToday()
  FillFrom(self.offers, offersOf(Mall.Daily), showOffer)
  local renewed = Func.GetTheLatestTimeStamp(Id.VAR_SHOP_SEED + Mall.Daily, 0)
  self.renewal:SetCountDownSecond(math.max(renewed + SecondsOfDay - GameTime.CurServerTime, 1))
end

function UIShopLua:ShowSupplies()
  local status, lock = SceneUtils.GetSceneTicketStatusByCate(Category.Heart), whyAllLocked(Category.Heart)
  self.txtTickets.Text = lock or "今日剩 " .. status.nMaxBuy - status.nCurBuy .. " 次"
  self.txtTicketPrice.Text = status.nCurBuyCost
  ShowPurchase(self.imTicketBuy, not lock and IsTicketSold(status), ItemCount(Id.ITEM_JADE) >= status.nCurBuyCost)
  ShowEnergyPrice(self.imEnergyBuy)
end

function UIShopLua:OnClickTicket()
  OfferTicket(Category.Heart)
end

function UIShopLua:ShowLots()
  local offer = offersOf(Mall.Lots)[1].src
  local rates = Conf.GachaRateConf:GetLstByGachaShopAndType(Mall.Lots, LotType)
  local lots = Conf.ItemGroupConf:GetItemsForEvent1(offer.evt, offer.id)
  self.txtLots.Text = Conf.GachaContentConf:GetBaseConfByGachaShopAndType(Mall.Lots, LotType).describe
  self.txtLotPrice.Text = offer.src_num
  ShowPurchase(self.imDraw, true, ItemCount(offer.src_idx) >= offer.src_num)

  local counts = {}
  for lot in each(lots) do counts[lot.idx] = lot.num end
  FillFrom(self.rates, Collect(rates), function(row, rate)
    row:Find("Thing"):Get(UIItemButton):ShowItem(Item.CreateTempItem(rate.itemIdx, counts[rate.itemIdx]))
    row:Find("Name"):Get(UITextLocalize).Text = ItemName(rate.itemIdx)
    row:Find("Note"):Get(UITextLocalize).Text = isUseless(rate.itemIdx) and NoUse or ""
    row:Find("Quality"):Get(UITextLocalize).Text = rate.qualityName
    row:Find("Chance"):Get(UITextLocalize).Text = rate.itemRate // 100 .. "%"       -- kept in ten thousandths
  end)
end

function UIShopLua:OnClickDraw()
  local offer = offersOf(Mall.Lots)[1].src
  if CanPay(offer.src_idx, offer.src_num) then Send.SendEvent(offer.evt, offer.id) end
end

function UIShopLua:ShowCharges()
  FillFrom(self.charges, offersOf(Mall.Charge), showOffer)
  FillFrom(self.vips, Collect(Conf.VipConfig.m_ListStoryConf), function(row, level)
    row:Find("Name"):Get(UITextLocalize).Text = level.m_name
    row:Find("Text"):Get(UITextLocalize).Text = level.m_des
    row:Find("Own").Active = level.m_vip_id == Func.CurUser:GetVIP()
  end)
end

-- What an offer says below its name: the energy that it gives, and how often it can still be bought today.
local function noteOn(offer)
  local notes = {}
  local energy = EnergyIn(offer.src.dst_idx) * offer.src.dst_num
  if energy > 0 then notes[1] = "火力 +" .. energy end
  if offer.MaxBuyCount > 0 then notes[#notes + 1] = "今日剩 " .. offer.RemainBuyCount .. " 次" end
  return table.concat(notes, " · ")
end

function OfferLua:Show(offer)
  local row = offer.src
  local isCharge, isLimited = row.evt == Event.EVENT_CHARGE, offer.MaxBuyCount > 0
  self.offer = offer
  self.isWanted = not isUseless(row.dst_idx)
  self.isSoldOut = isLimited and offer.RemainBuyCount == 0

  self.thing:ShowItem(Item.CreateTempItem(row.dst_idx, row.dst_num))
  self.txtName.Text = row.name
  self.txtDeal.Node.Active = row.cate ~= 0
  self.txtLeft.Text = self.isWanted and noteOn(offer) or NoUse
  self.txtPrice.Text = isCharge and "¥" .. row.src_num or row.src_num
  self.imCoin.Node.Active = not isCharge
  if not isCharge then UIUtils.SetAtlasAndSprite(self.imCoin, Conf.ItemBaseConf:Find(row.src_idx).icon) end
  if isCharge then
    ShowPurchase(self.imBuy, PlatformInterface.TakesPayments(), true)
  else
    ShowPurchase(self.imBuy, not self.isSoldOut, self.isWanted and ItemCount(row.src_idx) >= row.src_num)
  end
end

function OfferLua:OnClickBuy()
  local row = self.offer.src
  if row.evt == Event.EVENT_CHARGE then
    ChargeMgr.RequestCharge(row)
  elseif not self.isWanted then
    UI.ShowHUDMsg("已经用不上了。")
  elseif self.isSoldOut then
    UI.ShowHUDMsg("今天的已经卖完了。")
  elseif CanPay(row.src_idx, row.src_num) then
    Send.SendEvent2(Event.EVENT_ITEM_BUY, row.id, 1)
  end
end
