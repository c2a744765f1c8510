-- The ranks.

Class("UIRankLua", View)

function UILobbyLua:OnClickUIRank() Show("UIRank") end

function UIRankLua:OnShow(fps)
  Mod.RankMgr:AddLuaListener(self.node.mScrObj, nil)
  Mod.RankMgr:RequestRankList(enum.RankType.RANK_COMBAT, 50)
end

function UIRankLua:OnHide() Mod.RankMgr:RemoveLuaListener(self.node.mScrObj, nil) end

function UIRankLua:OnRankUpdate(kind)
  local sheet = Mod.RankMgr:GetRankSheet(enum.RankType.RANK_COMBAT)
  if not sheet then return end
  FillList(self.list, function(i) return sheet:At(i) end, sheet.Count, function(row, place)
    row:Get(UIRankBtn):ShowRankItem(place)
    row:Find("Add").Active = place.pid ~= UserSelf.Cur:GetID() and not Func.FriendMgr:GetFriend(place.pid)
  end)
end

function UIRankLua:OnClickAdd(button)
  Func.FriendMgr:ReqAddFriend(button.Node.Parent:Get(UIRankBtn).mRankItem.pid)
  button.Node.Active = false
  UI.ShowHUDMsg("已添加")
end
