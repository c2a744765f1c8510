-- The keeper of the hearth: she stands in the hall, and has advice for whoever taps her.

function ShowKeeper()
  local place = Lobby.Cur:GetScene().goSceneRoot:Find("Keeper")
  place:Get(UIPlayer3D):ShowNPC(NPCRoleConf.Instance:Find(Id.NPC_KEEPER))
end

-- Her greetings. She uses the first one whose stage the player has won.
local GREETINGS = {
  {stage = Id.SCENE_HEART, talk = Id.DIALOG_KEEPER_HEART},
  {stage = Id.SCENE_FAIR, talk = Id.DIALOG_KEEPER_FAIR},
  {stage = Id.SCENE_ROOF, talk = Id.DIALOG_KEEPER_LATER},
}

local function Greeting()
  for _, greeting in ipairs(GREETINGS) do
    if SceneUtils.CheckScenePassed(greeting.stage) then
      return greeting.talk
    end
  end
  return Id.DIALOG_KEEPER
end

function UILobbyLua:OnClickKeeper()
  if Lobby.UI:IsBlockingClick() then
    return
  end
  UINPCDialog.InvokeUINPCDlg({idx = Greeting(), WaitFormClose = 0.3})
end
