-- What the client asks of its scripts wherever it is.

ClientLua = {ClearCurrentRoleData = Forget}

function ClientLua.RecvErrorCode(text, code)
  if code == 0 then return end
  local msg = Conf.ResCodeConf:GetMsg(code)
  UI.ShowHUDMsg(msg ~= "" and msg or "没有成功（" .. code .. "）")
end

-- The server has moved the user, and the screen is covered: make the mode that belongs to the scene.
function ClientLua.CreateGameMode(gsp)
  local row, run = gsp.mSceneConf, Mod.BattleChapterRun
  Forget()
  if not row or row.cate == 0 then return Client.Cur:EnterLobby() end
  local save, chap = BattleChapterRun.GetGameSaveByCate(row.cate), Conf.SceneConfMgr:GetChapterByPVE(row.idx)
  if save and save.lastscene == row.idx then run:ContinuePVEFromLastGameSave(save)
  elseif chap and chap.startscene == row.idx then run:FreshStartChapter(chap)
  else run:StartPVENoChapter(row.idx) end
end
