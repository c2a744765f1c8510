-- What the client asks of its scripts wherever it is.

ClientLua = {ClearCurrentRoleData = Forget}

function ClientLua.RecvErrorCode(text, code)
  if code == 0 then return end
  local msg = Conf.ResCodeConf:GetMsg(code)
  UI.ShowHUDMsg(msg ~= "" and msg or "没有成功（" .. code .. "）")
end

-- The server has moved the user, and the screen is covered: make the mode that belongs to the scene.
function ClientLua.CreateGameMode(gsp)
  local row = gsp.mSceneConf
  Forget()
  if not row or row.cate == 0 then return Client.Cur:EnterLobby() end
  ChapterRun.Enter(row)
end
