-- The keeper of the hearth: she stands in the hall, and has advice for whoever taps her.

function ShowKeeper()
  local place = Lobby.Cur:GetScene().goSceneRoot:Find("Keeper")
  place:Get(UIPlayer3D):ShowNPC(NPCRoleConf.Instance:Find(Id.NPC_KEEPER))
end

-- Her greetings. She uses the last one up to which the player has won all stages.
local GREETINGS = {
  {stage = Id.SCENE_ROOF, talk = Id.DIALOG_KEEPER_LATER},
  {stage = Id.SCENE_FAIR, talk = Id.DIALOG_KEEPER_FAIR},
  {stage = Id.SCENE_HEART, talk = Id.DIALOG_KEEPER_HEART},
}

local function Greeting()
  local talk = Id.DIALOG_KEEPER
  for _, greeting in ipairs(GREETINGS) do
    if not SceneUtils.CheckScenePassed(greeting.stage) then
      break
    end
    talk = greeting.talk
  end
  return talk
end

-- Whether the first win of a stage gives the player another greeting.
function ChangesGreeting(stage)
  for _, greeting in ipairs(GREETINGS) do
    if greeting.stage == stage then
      return true
    elseif not SceneUtils.CheckScenePassed(greeting.stage) then
      return false
    end
  end
  return false
end

function UILobbyLua:OnClickKeeper()
  if Lobby.UI:IsBlockingClick() then
    return
  end
  UINPCDialog.InvokeUINPCDlg({idx = Greeting(), WaitFormClose = 0.3})
end
