-- What the screens of tasks, mail, friends and chat share: their red dots, and what is asked for in each lobby.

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

-- From RedNotifyMgr:RegNotifyItems, once in a run.
RedNotifyMgrLua = {}
function RedNotifyMgrLua.Register(mgr)
  for _, key in ipairs(dots) do RedNotify_Lua.new(key) end
end

-- At each login, so that no line is missed on the way to the lobby. The managers last for the whole run.
function Town.Listen()
  if Mod.RedNotifyMgr.bAlreadyInitedNotif then return end

  Mod.RedNotifyMgr:RegNotifyItems()
  Func.QuestMgr:AddLuaListener(function() RefreshDot("Tasks") end, nil)
  Func.MailMgr:AddLuaListener(function() RefreshDot("Mail") end, nil)
  Func.FriendMgr:AddLuaListener(function() RefreshDot("Friends") end, nil)
  Mod.ChatMgr:AddLuaListener(ChatUtils.OnLine, nil)
end

-- From the lobby, when it starts.
function Town.Enter()
  Func.MailMgr:RequestMailList()
  Func.FriendMgr:AutoValidateFriendData()
end

-- The base of screens that hear a manager while they are shown; the manager calls their members by name.
Class("ListeningView", View)

function ListeningView:Listen(...)
  self:OnHide()                                    -- a form that another one has covered is shown again
  self.managers = {...}
  for _, manager in ipairs(self.managers) do manager:AddLuaListener(self.node.mScrObj, nil) end
end

function ListeningView:OnHide()
  for _, manager in ipairs(self.managers or {}) do manager:RemoveLuaListener(self.node.mScrObj, nil) end
  self.managers = nil
end

ListeningView.OnDestroy = ListeningView.OnHide
