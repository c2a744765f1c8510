-- The lobby: the hall, the hero on the rug, and the buttons round him.

local StepBackSeconds = 0.2

Class("LobbyLua")
function LobbyLua:Init(lobby) self.lobby = lobby end
function LobbyLua:CreateUILobby() UIFormRes.LoadUIObjectFromBundle("", "UILobby", UIUtils.GetUIRootCanvas()) end

function LobbyLua:SceneCompletePostProc()
  Lobby.nEnterLobbyTimes = Lobby.nEnterLobbyTimes + 1      -- the client leaves counting to scripts
  Sound.PlayMusic("hearth", false)
end

-- The UIPlayer3D on the rug, which shows a hero.
function Figure()
  return Lobby.Cur:GetScene().goSceneRoot:Find("Hero"):Get(UIPlayer3D)
end

-- Puts a hero on the rug, unless he already stands there in that outfit. The lobby's screens outlive the lobby for a
-- moment, and may still refresh. This then does nothing.
function ShowFigure(role)
  if not Lobby.Cur then return end
  local figure, dress = Figure(), role:GetItemByField(Field.Dress)
  local outfit = dress and dress.idx or 0
  if figure:GetRole() == role and Lobby.UI.mLuaClass.outfit == outfit then return end

  figure:ShowPlayer(role, "UseBoneSimulation=1")
  Lobby.UI.mLuaClass.outfit = outfit
  Lobby.UI.mLuaClass.touch:RefreshRoleTouchBtns(role.RoleCls)
end

-- Moves the camera: "Hall" shows the hall, "Hero" the hero between the panels of his screen. There the keeper is
-- hidden, since in a narrow window a panel would cover her head.
function LookAt(what)
  if not Lobby.Cur then return end
  local scene = Lobby.Cur:GetScene().goSceneRoot
  UIUtils.PlayAnimator(scene:Find("MainCamera"):Get(Animator), what, 0)
  scene:Find("Keeper").Active = what == "Hall"
end

Class("UILobbyLua", View)
function UILobbyLua:OnStart()
  self.btnUser:ShowUser(UserSelf.Cur)
  ShowFigure(Func.CurRole)
  ShowKeeper()
  self.progress:GetScriptClass():Begin()
  WelcomeNewHero()
  WatchServer()
  Town.Enter()
end

function UILobbyLua:OnActiveFormChanged(event)
  local ui = Lobby.UI
  if not ui then return end                                -- the lobby is gone, and its forms are being hidden
  local form = ui:GetActiveForm()
  -- UIFuncOpen does not count as a cover: its sign flies to a door of the hall, which must stay visible.
  local covered = form and form ~= ui.mUIFuncOpen
  ui.csToggleWidgets:SetState(covered and 0 or 1)
  ui.mChatSmall.Node:Get(CanvasGroup).Alpha = covered and 0 or 1     -- hidden, but still listening
  if not form then
    ShowFigure(Func.CurRole)
    self.progress:GetScriptClass():Resume()
  end
  self.btnUser:ShowUser(UserSelf.Cur)
end

-- Called by the touch zones over the hero. Ignores a tap right after the last screen has closed, which was not meant
-- for him.
function UILobbyLua:OnTouchHero(zone)
  local hero = Figure().mPlayerObj
  if Lobby.UI:IsBlockingClick() or hero:GetAction() ~= ActIds.Stand then return end

  -- The act may move him. When it has ended, he goes back to the middle of the rug.
  hero:SetAction(zone:GetRandomAct(), 0)
  When(function() return not IsAlive(hero) or hero:GetAction() == ActIds.Stand end, function()
    if IsAlive(hero) then TweenPosition.Begin(hero.Node, StepBackSeconds, {x = 0, y = 0, z = 0}, false) end
  end)
end

function UILobbyLua:OnClickHeroes() Show("UIHeroes") end
function UILobbyLua:OnClickUser() self:OnClickUISettings() end

-- Black comes over the screen while the mode changes.
Class("UISwitchSceneInLua", View)
function UISwitchSceneInLua:FadeIn() UIUtils.PlayAnimator(self.cover, "Show", 0) end
