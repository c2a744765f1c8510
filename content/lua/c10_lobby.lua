-- The lobby: the hall, the hero on the rug, and the buttons round him.

Class("LobbyLua")
function LobbyLua:Init(lobby) self.lobby = lobby end
function LobbyLua:CreateUILobby() UIFormRes.LoadUIObjectFromBundle("", "UILobby", UIUtils.GetUIRootCanvas()) end

function LobbyLua:SceneCompletePostProc()
  Lobby.nEnterLobbyTimes = Lobby.nEnterLobbyTimes + 1      -- nobody else counts it
  Sound.PlayMusic("hearth", false)
end

-- The one who stands on the rug.
function Figure() return Lobby.Cur:GetScene().goSceneRoot:Find("Hero"):Get(UIPlayer3D) end

-- "Hall", or "Hero" to have him between the panels of his screen.
function LookAt(what) UIUtils.PlayAnimator(Lobby.Cur:GetScene().goSceneRoot:Find("MainCamera"):Get(Animator), what, 0) end

Class("UILobbyLua", View)
function UILobbyLua:OnStart()
  self.btnUser:ShowUser(UserSelf.Cur)
  Figure():ShowPlayer(Func.CurRole, "UseBoneSimulation=1")
end

function UILobbyLua:OnActiveFormChanged(event)
  local ui = Lobby.UI
  ui.csToggleWidgets:SetState(ui:GetActiveForm() and 0 or 1)
  self.btnUser:ShowUser(UserSelf.Cur)
end

function UILobbyLua:OnClickFight() Show("UIChapterMap") end
function UILobbyLua:OnClickHeroes() Show("UIHeroes") end
function UILobbyLua:OnClickUser() UI.ShowMessageBox("登出", "返回登录？", self.node.mScrObj, "OnLogout", "") end
function UILobbyLua:OnLogout(msg) if msg.result == 1 then Client.Cur:DisconnectAndReturnToLogin() end end

-- Black comes over the screen while the mode changes.
Class("UISwitchSceneInLua", View)
function UISwitchSceneInLua:FadeIn() UIUtils.PlayAnimator(self.cover, "Show", 0) end
