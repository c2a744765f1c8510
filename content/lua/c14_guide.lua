-- The keeper leads a newcomer from the hall into his first stage. The step that she shows depends on the open screen,
-- so the player may also go back. The table FuncOpen says when the guide is due, GuideTextAndAudio what she says.

Guide = {}

local HOLE_MARGIN = 16
local OPENING_SECONDS = 0.3

local Unlocks = Mod.FuncOpenMgr
local Actions = ScriptInterface.GuideMgr

-- The state of the guide; nil unless it runs. "form" is the open form for which the last step was shown, "target" the
-- widget to press.
local way

-- Loads the table FuncOpen, unless the flag "NoGuides" is set: without the table, nothing is locked and no guide
-- starts.
function Guide.LoadTable()
  if ClientSettings.mFlags:SafeI("NoGuides", 0) == 0 and Unlocks.Count == 0 then
    Unlocks:Init()
  end
end

-- The table FuncOpen names this as the condition of the guides.
function Guide.IsNewcomer()
  return not SceneUtils.CheckScenePassed(Id.SCENE_MARKET)
end

-- The UIGuideCtrls above all screens. It is destroyed with the scene, and loaded again at the next call.
function Guide.Overlay()
  if not IsAlive(Actions.goGuideForm) then
    Actions.goGuideForm = UI.LoadFromBundle("", "UIGuide", UI.AnchorModal)
  end
  return Actions.goGuideForm:Get(UIGuideCtrls)
end

function Guide.StartIfDue()
  if not way and not Actions.ActionMgr.IsGuiding and Unlocks:DetectGuideStart() == Id.GUIDE_WAY then
    Actions.AddGuideAction_Wait(OPENING_SECONDS)
    Actions.AddGuideAction_InvokeScript("Guide.Begin()")
  end
end

function Guide.IsRunning()
  return way ~= nil or Actions.ActionMgr.IsGuiding
end

-- Marks the guide as done. Called when the player has come into a stage, and so has found the way.
function Guide.EndWay()
  if Unlocks:DetectGuideStart() == Id.GUIDE_WAY then
    Unlocks:MarkGuideDoneByIdx(Id.GUIDE_WAY)
  end
end

function Guide.Begin()
  way = {lobby = Lobby.Cur, form = false}
end

-- The widget to press, and the id of the keeper's line for it. The widget is nil on a screen that does not lead to the
-- stage.
local function nextStep(form)
  if not form then
    return Lobby.UI.Node:Find("Main/Fight"), "fight"
  end
  local page = form.Node:Below(UISelectBattlePage)
  if page then
    local button = page:GetBtnByPveIdx(Id.SCENE_MARKET)
    return button and button.Node, "stage"
  end
  local focus = Actions.FindGuideFocusInChildren(form, "enter")
  return focus and focus.Node, "enter"
end

local function showStep(form)
  local overlay = Guide.Overlay()
  local target, line = nextStep(form)
  overlay:HideAll()
  way.form = form
  way.overlay = overlay
  way.target = target and target:Get(UiRect)
  if not target then
    return
  end
  local size = way.target.Rect
  local hole = overlay.mMask.trPics:Get(UiRect)
  hole:SetSize(0, size.width + 2 * HOLE_MARGIN)
  hole:SetSize(1, size.height + 2 * HOLE_MARGIN)
  overlay:ShowBubbleByPosDir(Conf.GuideTextAndAudioConfig:GetGuideConfByConfID(line))
end

-- Called every frame. The mask follows its widget, which may slide in or move with the window.
function Guide.Update()
  Actions.ActionMgr:OnUpdate(Clock.Delta)
  if not way then
    return
  end
  if Lobby.Cur ~= way.lobby or not Lobby.UI then
    way = nil
    return
  end
  local form = Lobby.UI:GetActiveForm()
  if form ~= way.form then
    showStep(form)
  end
  if way.target then
    way.overlay:ShowMask(way.target)
  end
end

Class("UIGuideLua", View)

function UIGuideLua:OnClickSkip()
  way = nil
  Guide.Overlay():HideAll()
  Unlocks:MarkGuideDoneByIdx(Id.GUIDE_WAY)
end
