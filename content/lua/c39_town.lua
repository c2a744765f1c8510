-- What the screens of tasks, mail, friends and chat share: their red dots, and what is requested when the lobby starts.

Town = {}

-- The keys of the red dots, in the order in which they were defined.
local dots = {}

-- Defines the dot that templates name by "key". "isOn" is asked again after each RefreshDot(key).
function RedDot(key, isOn)
  Class("RedNotify_" .. key).IsOn = isOn
  dots[#dots + 1] = key
end

function RefreshDot(key)
  Mod.RedNotifyMgr:NotifyNodeTriggered(Mod.RedNotifyMgr:FindByName(key))
end

-- Called once, by RedNotifyMgr:RegNotifyItems.
RedNotifyMgrLua = {}
function RedNotifyMgrLua.Register(mgr)
  for _, key in ipairs(dots) do RedNotify_Lua.new(key) end
end

-- Called at each login, so that no chat line is missed on the way to the lobby. Only the first call does anything: the
-- managers stay until the program ends.
function Town.Listen()
  if Mod.RedNotifyMgr.bAlreadyInitedNotif then return end

  Mod.RedNotifyMgr:RegNotifyItems()
  Func.QuestMgr:AddLuaListener(function() RefreshDot("Tasks") end, nil)
  Func.MailMgr:AddLuaListener(function() RefreshDot("Mail") end, nil)
  Func.FriendMgr:AddLuaListener(function() RefreshDot("Friends") end, nil)
  Mod.ChatMgr:AddLuaListener(ChatUtils.OnLine, nil)
end

-- Called by the lobby when it starts.
function Town.Enter()
  Func.MailMgr:RequestMailList()
  Func.FriendMgr:AutoValidateFriendData()
  ChatUtils.FitCorner()
end

-- The base of screens that listen to managers while they are shown; a manager calls their members by name.
Class("ListeningView", View)

function ListeningView:Listen(...)
  self:OnHide()                                    -- a listener that was added twice would be called twice
  self.managers = {...}
  for _, manager in ipairs(self.managers) do manager:AddLuaListener(self.node.mScrObj, nil) end
end

function ListeningView:OnHide()
  for _, manager in ipairs(self.managers or {}) do manager:RemoveLuaListener(self.node.mScrObj, nil) end
  self.managers = nil
end

ListeningView.OnDestroy = ListeningView.OnHide
