-- The login, from the list of gates to the lobby. Each step uses the function When to wait until it has ended. Then
-- comes the next step, or a message with a button: "Retry" until the gate's tables are loaded, "Start" after that.

local Patience = 10                -- seconds to wait for an answer before the player is told
local TablesComplete = 2           -- a value of ServerConfigMgr.nStatus

Class("UILoginLua", View)

-- "ready": the tables of the chosen gate are in place. "reason": what the login screen says next, if anything.
Login = {ready = false}

local function noRequestIsOpen()
  return WWWNotifier.lstReq.Count == 0
end

-- Ends all web requests; on the login screen only this script starts any. If a request hangs, a retry would otherwise
-- join it instead of starting a new one.
local function dropRequests()
  while not noRequestIsOpen() do WWWNotifier.ManualDispose(WWWNotifier.lstReq[0]) end
end

local function after(seconds)
  local due = Clock.Real + seconds
  return function() return Clock.Real >= due end
end

-- Called by UILogin when the login opens for the first time; later it calls InvokeUILoginEnter.
function UILoginLua:ScriptLoadComplete()
  Sound.PlayMusic(ClientSettings.sLoginMusic, false)
  Sound.SetMusicVolume(ClientSettings.fLoginMusicVolume)
  Conf.ResCodeConf:ImportText("ResCode")
  Conf.SceneNpcConf:SetConfig(ServerConfigSpecial.ParseSceneNPCConf(Conf.ConfTableMgr:GetConfigText("SceneNPC")))
  Conf.SceneEventConf:SetConfig(ServerConfigSpecial.ParseSceneEvent(Conf.ConfTableMgr:GetConfigText("SceneEvent")))
  GameContext.mNetworkManager.m_handler:RegisterLuaHandler("msg.Login.Res", "Login.OnAnswer")

  -- The program may have left a message at its start, such as that the settings were damaged.
  Login.reason = UILogin.sReturnToLoginErrorString
  UILogin.sReturnToLoginErrorString = ""
  self:AskGates()
end

-- Shows a text with one of the two buttons, or with none.
function UILoginLua:Say(text, button)
  self.txtInfo.Text = text
  self.bar.Node.Active = false
  self.btnStart.Node.Active = button == self.btnStart
  self.btnRetry.Node.Active = button == self.btnRetry
  self.btnGate.Node.Active = button ~= nil and Mod.GameServerMgr.lstGateInfo.Count > 1      -- else there is no choice
  self.gates.Node.Active = false
end

-- Begins a step of the login: ends the one that is under way, and shows the text.
function UILoginLua:Begin(text)
  Forget()
  dropRequests()
  Login.ready = false
  self:Say(text)
end

function UILoginLua:AskGates()
  self:Begin("连接中...")
  local options = FunctionParamSet.new("ManualDispose=1;TimeOut=" .. Patience)
  local request = WWWNotifier.AddRequest(ClientSettings.sGateURL, "GateList", options)
  When(noRequestIsOpen, function()
    local failed, text = request.Error ~= "", request.RecvText
    WWWNotifier.ManualDispose(request)
    if failed then return self:Say("连不上服务器", self.btnRetry) end
    self:OnGates(text)
  end)
end

UILoginLua.OnClickRetry = UILoginLua.AskGates

-- Selects the gate that was chosen last time. If the list does not have it, selects the last recommended one, or else
-- the first.
function UILoginLua:OnGates(text)
  local mgr = Mod.GameServerMgr
  mgr:ParseGateConfJson(text, true)
  if mgr.lstGateInfo.Count == 0 then return self:Say("服务器列表读不出来", self.btnRetry) end

  local chosen = mgr.lstGateInfo[0]
  for i = 0, mgr.lstGateInfo.Count - 1 do
    local gate = mgr.lstGateInfo[i]
    if gate.id == mgr.LastGateID then return self:ChooseGate(gate) end
    if mgr:IsRecommandServer(gate.status) then chosen = gate end
  end
  self:ChooseGate(chosen)
end

-- Large tables may take long on a slow line. So after a while the player is offered a retry, but the loading goes on.
function UILoginLua:ChooseGate(gate)
  self:Begin("读取配置...")
  Mod.GameServerMgr:SelGate(gate.id)
  self.txtGate.Text = gate.name
  if gate.LastSupportVersion ~= "" and not gate:IsSupportVersion(AppConfig.sFullBundleVer) then
    return self:Say("这个服务器只支持 " .. gate.LastSupportVersion .. " 版的游戏", self.btnRetry)
  end
  Conf.ServerConfigMgr:RequestConfig()
  When(after(Patience), function() self:Say("服务器迟迟没有回应", self.btnRetry) end)
  When(noRequestIsOpen, function() self:OnTables() end)
end

function UILoginLua:OnTables()
  Forget()
  local tables = Conf.ServerConfigMgr
  Login.ready = tables.nStatus == TablesComplete and tables.nMissingCount == 0
    and Conf.SceneConfMgr:GetSceneConf(Id.SCENE_HEARTH) ~= nil
  if not Login.ready then return self:Say("配置下载失败，请重试", self.btnRetry) end

  Conf.SceneConfMgr:CachePVEChapterDetail()
  self:InvokeUILoginEnter()
end

-- Also called by UILogin, whenever the client returns to the login.
function UILoginLua:InvokeUILoginEnter()
  if not Login.ready then return self:AskGates() end

  self.txtGate.Text = Mod.GameServerMgr.mCurGate.name
  self:Say(Login.reason or "", self.btnStart)
  Login.reason = nil
end

local function labelOf(gate)
  local mgr = Mod.GameServerMgr
  if mgr:IsRecommandServer(gate.status) then return "首选" end
  if mgr:IsHotServer(gate.status) then return "火爆" end
  return mgr:IsNewServer(gate.status) and "新开" or ""
end

function UILoginLua:OnClickGate()
  self.gates.Node.Active = not self.gates.Node.Active
  self.gateOfRow = {}
  FillFrom(self.gateRows, Collect(Mod.GameServerMgr.lstGateInfo), function(row, gate)
    self.gateOfRow[row.Name] = gate
    row:Find("Text"):Get(UITextLocalize).Text = gate.name
    row:Find("Label"):Get(UITextLocalize).Text = labelOf(gate)
  end)
  ScrollToTop(self.gates)
end

function UILoginLua:OnKeyBack() self.gates.Node.Active = false end

function UILoginLua:OnClickGateRow(button)
  self:ChooseGate(self.gateOfRow[button.Node.Name])
end

-- Returns to the login screen, which shows the reason.
local function fail(reason)
  Login.reason = reason
  UIWaitBlock.HideUI(false)
  UIDisconnectTip.ShowMsg("")
  Client.Cur:ReturnToLogin()
end

local function failWhenLate(reason)
  local late = after(Patience)
  When(function() return late() or Lobby.Cur ~= nil end, function()
    if not Lobby.Cur then fail(reason) end
  end)
end

function UILoginLua:OnClickStart()
  self:Say("登录中...")
  Login.refusal = nil
  PlatformInterface.DoLoginSDK("")

  local function authHasFailed()
    return noRequestIsOpen() and PlatformInterface.Status == ePlatformLoginStatus.loginAuth
  end
  When(authHasFailed, function() fail(Login.refusal or "读不懂服务器的回应") end)
  failWhenLate("服务器迟迟没有回应")
end

-- Called by PlatformInterface when the account was accepted.
function Login.OnAuthOK(gateText)
  Forget()
  Client.Cur:DoConnectGS()
  failWhenLate("连不上游戏服务器")
end

-- Called for each answer to a login, also after a reconnect. If it is a refusal, the login screen shows why.
function Login.OnAnswer(res)
  if res.code ~= 0 then fail(WordsOfCode(res.code)) end
end

-- Called by ClientMsgHandler when the server has accepted a login. Each reconnect logs in again, even in the middle of
-- a battle.
function Login.OnGSLoginOK(res)
  if not res.user or res.user.role.Count == 0 then return fail("读不懂服务器的回应") end

  UserSelf.Cur:SetUser(res.user)
  Town.Listen()
  Send.SendSyncTime()
  When(GameTime.IsServerTimeValid, function()
    if not Lobby.Cur and not Battle.Cur then Client.Cur:EnterLobby() end
  end)
end
