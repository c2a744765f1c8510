-- The keeper of the hearth: she stands in the hall, and has advice for whoever taps her.

function ShowKeeper()
  local place = Lobby.Cur:GetScene().goSceneRoot:Find("Keeper")
  place:Get(UIPlayer3D):ShowNPC(NPCRoleConf.Instance:Find(Id.NPC_KEEPER))
end

function UILobbyLua:OnClickKeeper()
  if Lobby.UI:IsBlockingClick() then
    return
  end
  local talk = SceneUtils.CheckScenePassed(Id.SCENE_ROOF) and Id.DIALOG_KEEPER_LATER or Id.DIALOG_KEEPER
  UINPCDialog.InvokeUINPCDlg({idx = talk, WaitFormClose = 0.3})
end
