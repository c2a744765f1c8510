-- The ranks by combat power.

local Kind = enum.RankType.RANK_COMBAT
local Places = 50

Class("UIRankLua", ListeningView)

function UILobbyLua:OnClickUIRank() Show("UIRank") end

function UIRankLua:OnShow(fps)
  self:Listen(Mod.RankMgr, Func.FriendMgr)
  Mod.RankMgr:RequestRankList(Kind, Places)
  Mod.RankMgr:RequestSelfRank(false)
  self:OnRankUpdate()
  self:OnSelfRankUpdate()
end

-- Called by RankMgr. Each row fills in its player by itself once he has been looked up.
function UIRankLua:OnRankUpdate(kind)
  local sheet = Mod.RankMgr:GetRankSheet(Kind)
  FillFrom(self.list, sheet and Collect(sheet.lstRank) or {}, function(row, place)
    row:Get(UIRankBtn):ShowRankItem(place)
    row:Find("Add").Active = CanBefriend(place.pid)
  end)
end

UIRankLua.OnFriendUpdate = UIRankLua.OnRankUpdate

-- Called by RankMgr.
function UIRankLua:OnSelfRankUpdate()
  self.own:ShowRankItem(Mod.RankMgr:GetSelfRank(Kind, false))
end

function UIRankLua:OnClickAdd(button)
  Befriend(button.Node.Parent:Get(UIRankBtn).mRankItem.pid)
end
