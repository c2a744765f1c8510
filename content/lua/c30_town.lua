-- What the town offers between fights: bag, tasks, letters, ranks, friends, shop and talk.

for _, name in ipairs{"UIBag", "UIQuests", "UIMail", "UIRank", "UIFriends", "UIShop", "UIChat"} do
  Class(name .. "Lua", Node)
  UILobbyLua["OnClick" .. name] = function() Show(name) end
end

-- Calls for each row of a list as many as there are things.
local function fill(list, things, count, show)
  list:Duplicate(count)
  for i = 0, count - 1 do show(list:At(i).Node, things(i)) end
end

function UIBagLua:OnShow(fps)
  self.pack:ShowItemListBySubClass(0, 9999, false)
  self:ShowThing(self.pack.lstItem.Count > 0 and self.pack.lstItem[0] or nil)
end

function UIBagLua:OnClickItem(button) self:ShowThing(button.mItem) end

function UIBagLua:ShowThing(item)
  self.icon:ShowItem(item)
  self.txtName.Text, self.txtText.Text = item and item.name or "", item and item.pro.brief or "空空的。"
end

-- What the next step asks for, how far that is, how far the player is, and the level that it needs.
QuestLua = {}
function QuestLua.GetQuestDesc(quest)
  local step = quest:GetARewardItemGroup()
  local wanted = step and step.arg_b or quest:GetServerProgress()
  return string.gsub(quest.conf.brief, "{0}", wanted), wanted, math.min(quest:GetServerProgress(), wanted), 0
end

-- The stories of the chapters are quests too, but have nothing to claim.
function UIQuestsLua:OnShow(fps)
  local shown, all = {}, Func.QuestMgr.lstQuest
  for i = 0, all.Count - 1 do
    if all[i]:HasReward() and all[i].conf.type ~= 3 then shown[#shown + 1] = all[i] end
  end
  fill(self.list, function(i) return shown[i + 1] end, #shown, function(row, quest) row:Get(UIQuestBtn):ShowQuest(quest) end)
end

function UIMailLua:OnShow(fps)
  Func.MailMgr:AddLuaListener(self.node.mScrObj, nil)
  Func.MailMgr:RequestMailList()
  self:ShowList()
end

function UIMailLua:OnHide() Func.MailMgr:RemoveLuaListener(self.node.mScrObj, nil) end

function UIMailLua:OnMailUpdate(event)
  self:ShowList()
  if self.letter.mMail then self.letter:ShowMail(self.letter.mMail) end
end

function UIMailLua:ShowList()
  local mails = Func.MailMgr.mNormalMails
  self.txtEmpty.Node.Active = mails.Count == 0
  fill(self.list, function(i) return mails:At(i) end, mails.Count, function(row, mail) row:Get(UIMailBtn):ShowMail(mail) end)
end

function UIMailLua:OnClickLetter(button)
  self.letter.Node.Active = true
  self.letter:ShowMail(button.mMail)
  if button.mMail:IsNew() then Func.MailMgr:RequestMailRead(button.mMail) end
end

function UIMailLua:OnClickTake() Func.MailMgr:RequestMailExtract(self.letter.mMail) end

function UIRankLua:OnShow(fps)
  Mod.RankMgr:AddLuaListener(self.node.mScrObj, nil)
  Mod.RankMgr:RequestRankList(enum.RankType.RANK_COMBAT, 50)
end

function UIRankLua:OnHide() Mod.RankMgr:RemoveLuaListener(self.node.mScrObj, nil) end

function UIRankLua:OnRankUpdate(kind)
  local sheet = Mod.RankMgr:GetRankSheet(enum.RankType.RANK_COMBAT)
  if not sheet then return end
  fill(self.list, function(i) return sheet:At(i) end, sheet.Count, function(row, place)
    row:Get(UIRankBtn):ShowRankItem(place)
    row:Find("Add").Active = place.pid ~= UserSelf.Cur:GetID() and not Func.FriendMgr:GetFriend(place.pid)
  end)
end

function UIRankLua:OnClickAdd(button)
  Func.FriendMgr:ReqAddFriend(button.Node.Parent:Get(UIRankBtn).mRankItem.pid)
  button.Node.Active = false
  UI.ShowHUDMsg("已添加")
end

function UIFriendsLua:OnShow(fps)
  Func.FriendMgr:AddLuaListener(self.node.mScrObj, nil)
  self:OnFriendUpdate()
end

function UIFriendsLua:OnHide() Func.FriendMgr:RemoveLuaListener(self.node.mScrObj, nil) end

function UIFriendsLua:OnFriendUpdate(event)
  local all = Func.FriendMgr:GetFriendsByStatus(enum.BuddyStatus.BUDDY_STATUS_NORMAL)
  self.txtEmpty.Node.Active = all.Count == 0
  fill(self.list, function(i) return all[i] end, all.Count, function(row, friend)
    local card = row:Get(UIFriendBtn)
    card:ShowFriend(friend)
    card.ltxtStatus.Text = friend.usr and friend.usr:GetOfflineSeconds() < 1 and "在线" or "离线"
  end)
end

-- Relations come among all the other pushes, the first right after the login.
GetAnyNotifier.AddLuaListener(function(push)
  if push.evt < enum.EventType.EVENT_BUDDY_START or push.evt >= enum.EventType.EVENT_BUDDY_END then return end
  for i = 0, push.item.Count - 1 do Func.FriendMgr:RecvFriendNode(push.item[i]) end
end, nil)

function UIFriendsLua:OnClickRemove(button) Func.FriendMgr:ReqDelFriend(button.Node.Parent:Get(UIFriendBtn).mFriend.otherid) end

function UIShopLua:OnShow(fps)
  local shop = Conf.ShopMgr.mMainShop
  self.offers = {}
  fill(self.list, function(i) return shop:At(i) end, shop and shop.Count or 0, function(row, offer)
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

function UIChatLua:OnShow(fps)
  Mod.ChatMgr:AddLuaListener(self.node.mScrObj, nil)
  self:OnChatUpdate()
end

function UIChatLua:OnHide() Mod.ChatMgr:RemoveLuaListener(self.node.mScrObj, nil) end
function UIChatLua:OnChatUpdate(line) self.lines:ShowChat(Mod.ChatMgr.mChatWorld) end

function UIChatLua:OnClickSend()
  if self.input.Text == "" then return end
  Send.SendChatPub(self.input.Text)
  self.input.Text = ""
end
