-- Friends.

Class("UIFriendsLua", View)

function UILobbyLua:OnClickUIFriends() Show("UIFriends") end

function UIFriendsLua:OnShow(fps)
  Func.FriendMgr:AddLuaListener(self.node.mScrObj, nil)
  self:OnFriendUpdate()
end

function UIFriendsLua:OnHide() Func.FriendMgr:RemoveLuaListener(self.node.mScrObj, nil) end

function UIFriendsLua:OnFriendUpdate(event)
  local all = Func.FriendMgr:GetFriendsByStatus(enum.BuddyStatus.BUDDY_STATUS_NORMAL)
  self.txtEmpty.Node.Active = all.Count == 0
  FillList(self.list, function(i) return all[i] end, all.Count, function(row, friend)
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
