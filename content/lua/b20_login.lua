-- From the gate list to the lobby.

Class("UILoginLua", View)

-- The first entry of a run; later ones begin with InvokeUILoginEnter.
function UILoginLua:ScriptLoadComplete()
  Sound.PlayMusic(ClientSettings.sLoginMusic, false)
  Sound.SetMusicVolume(ClientSettings.fLoginMusicVolume)
  WWWNotifier.AddLuaListener(self.node.mScrObj, nil)
  GameContext.mNetworkManager.m_handler:RegisterLuaHandler("msg.Login.Res", "Login.OnAnswer")
  self:AskGates()
end

function UILoginLua:AskGates()
  self.txtInfo.Text = "连接中..."
  WWWNotifier.AddRequest(ClientSettings.sGateURL, "GateList", nil)
end

function UILoginLua:OnWWWError(req)
  if req.sTag ~= "GateList" then return end
  self.txtInfo.Text = "连不上服务器，正在重试"
  self.node:DelayCall(2, "AskGates", nil)
end

function UILoginLua:OnWWWDone(req)
  if req.sTag ~= "GateList" then return end
  Mod.GameServerMgr:ParseGateConfJson(req.RecvText, true)
  Mod.GameServerMgr:SelGate(1)
  self.txtInfo.Text = "读取配置..."
  Conf.ServerConfigMgr:RequestConfig()              -- from the gate that was just chosen
  When(function() return Conf.ServerConfigMgr.nStatus == 2 end, function() self:OnTables() end)
end

function UILoginLua:OnTables()
  Conf.SceneConfMgr:CachePVEChapterDetail()
  Conf.ResCodeConf:ImportText("ResCode")
  Conf.SceneNpcConf:SetConfig(ServerConfigSpecial.ParseSceneNPCConf(Conf.ConfTableMgr:GetConfigText("SceneNPC")))
  Conf.SceneEventConf:SetConfig(ServerConfigSpecial.ParseSceneEvent(Conf.ConfTableMgr:GetConfigText("SceneEvent")))
  self:InvokeUILoginEnter()
end

function UILoginLua:InvokeUILoginEnter()
  self.txtInfo.Text = Login.sRefusal or ""
  Login.sRefusal = nil
  self.bar.Node.Active = false
  self.btnStart.Node.Active = true
end

function UILoginLua:OnClickStart()
  self.btnStart.Node.Active = false
  self.txtInfo.Text = "登录中..."
  PlatformInterface.DoLoginSDK("")
end

function UILoginLua:OnDestroy() WWWNotifier.RemoveLuaListener(self.node.mScrObj, nil) end

Login = {}

-- The account was accepted.
function Login.OnAuthOK(gateText) Client.Cur:DoConnectGS() end

-- Who is refused, also after a reconnect, reads why and may log in anew.
function Login.OnAnswer(res)
  if res.code == 0 then return end
  Login.sRefusal = Conf.ResCodeConf:GetMsg(res.code)
  Client.Cur:ReturnToLogin()
end

-- Comes after every reconnect too, also in the middle of a fight.
function Login.OnGSLoginOK(res)
  UserSelf.Cur:SetUser(res.user)
  Send.SendSyncTime()
  When(GameTime.IsServerTimeValid, function()
    if not Lobby.Cur and not Battle.Cur then Client.Cur:EnterLobby() end
  end)
end
