-- Friends: requests, who is online, and the search by name.

local Status = enum.BuddyStatus
local ShortestSearch = 2

-- The states of a row's switcher.
local Row = {Friend = 0, Asking = 1, Asked = 2}

Class("UIFriendsLua", ListeningView)

function UILobbyLua:OnClickUIFriends() Show("UIFriends") end

-- GetFriend also returns relations that have ended. Their status is "none".
function CanBefriend(id)
  local known = Func.FriendMgr:GetFriend(id)
  return id ~= Func.CurUserID and (not known or known.status == Status.BUDDY_STATUS_NONE)
end

-- Asks somebody to be the player's friend. The client says that the request was sent; if he agrees at once, the player
-- reads that instead.
function Befriend(id)
  local function status()
    local known = Func.FriendMgr:GetFriend(id)
    return known and known.status or Status.BUDDY_STATUS_NONE
  end
  Func.FriendMgr:ReqAddFriend(id)
  When(function() return status() ~= Status.BUDDY_STATUS_NONE end, function()
    if status() == Status.BUDDY_STATUS_NORMAL then TellSuccess("你们是好友了！") end
  end)
end

local function requests(filter)
  return Func.FriendMgr:GetFriendsByStatusAndFilter(Status.BUDDY_STATUS_ADDING, filter)
end

RedDot("Friends", function() return requests(FriendManager.FRIENDFILTER_NO_SELF_SENDER).Count > 0 end)

-- Hands FriendManager the server's pushes about friends: new relations, and friends who log in or out. The listener is
-- added before the login, since the first pushes come right after it.
GetAnyNotifier.AddLuaListener(function(push)
  if push.evt < enum.EventType.EVENT_BUDDY_START or push.evt >= enum.EventType.EVENT_BUDDY_END then return end
  for i = 0, push.item.Count - 1 do Func.FriendMgr:RecvFriendNode(push.item[i]) end

  -- FriendManager does not notify its listeners when a friend logs in or out.
  if UIFriendsLua.shown then UIFriendsLua.shown:OnFriendUpdate() end
end, nil)

function UIFriendsLua:OnShow(fps)
  self:Listen(Func.FriendMgr, Mod.GlobalServerUserInfo)
  UIFriendsLua.shown = self
  self.found = {}
  self.txtResult.Text = ""
  self:OnFriendUpdate()
end

function UIFriendsLua:OnHide()
  ListeningView.OnHide(self)
  UIFriendsLua.shown = nil
end

UIFriendsLua.OnDestroy = UIFriendsLua.OnHide

local function stateOf(friend)
  if friend.status == Status.BUDDY_STATUS_NORMAL then
    return Row.Friend, friend.usr:GetOfflineSeconds() < 1 and "在线" or "离线"
  end
  if friend.senderid == Func.CurUserID then return Row.Asked, "等待回复" end
  return Row.Asking, "想加你为好友"
end

-- Called by FriendManager.
function UIFriendsLua:OnFriendUpdate(event)
  local all = Collect(requests(FriendManager.FRIENDFILTER_EVERYONE))
  Collect(Func.FriendMgr:GetFriendsByStatus(Status.BUDDY_STATUS_NORMAL), all)
  self.txtEmpty.Node.Active = #all == 0
  FillFrom(self.list, all, function(row, friend)
    local card = row:Get(UIFriendBtn)
    local state, words = stateOf(friend)
    card:ShowFriend(friend)
    card.ltxtStatus.Text = words
    row:Get(UIChildrenSwitcher):SetState(state)
  end)
  FillFrom(self.results, self.found, function(row, user)
    row:Find("Person"):Get(UIUserBtn):ShowUser(user)
    row:Find("Add").Active = CanBefriend(user:GetID())
  end)
end

local function friendOf(button)
  return button.Node.Parent:Get(UIFriendBtn).mFriend
end

function UIFriendsLua:OnClickAccept(button) Func.FriendMgr:ReqAgreeAddFriend(friendOf(button).otherid) end
function UIFriendsLua:OnClickRefuse(button) Func.FriendMgr:ReqRefuseAddFriend(friendOf(button).otherid) end
function UIFriendsLua:OnClickRemove(button)
  local friend = friendOf(button)
  UIMessageBox.ShowMessageCS("好友", "不再和" .. friend.usr:GetName() .. "做朋友？", function(answer)
    if answer.result == UIMessageBox.RESULT_OK then Func.FriendMgr:ReqDelFriend(friend.otherid) end
  end, nil)
end

function UIFriendsLua:OnClickTalk(button) Open("UIChat"):TalkTo(friendOf(button).usr) end

function UIFriendsLua:OnClickAdd(button)
  Befriend(button.Node.Parent:Find("Person"):Get(UIUserBtn).mUser:GetID())
end

function UIFriendsLua:OnClickSearch()
  if utf8.len(self.input.Text) < ShortestSearch then return UI.ShowHUDMsg("至少写两个字") end

  self.found = {}
  self.isSearching = true
  self.txtResult.Text = "正在找……"
  self:OnFriendUpdate()
  Mod.GlobalServerUserInfo:RequestUserByName(self.input.Text)
end

-- Called by GlobalServerUserInfo for each player in the answer to a look-up, before OnGSUserWWWDone.
function UIFriendsLua:OnRecvGSUser(user)
  if self.isSearching then self.found[#self.found + 1] = user end
end

function UIFriendsLua:OnGSUserWWWDone()
  if not self.isSearching then return end
  self.isSearching = false
  self.txtResult.Text = #self.found == 0 and "找不到这个人。" or ""
  self:OnFriendUpdate()
end
