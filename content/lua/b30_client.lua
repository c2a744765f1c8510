-- What the client asks of its scripts wherever it is.

ClientLua = {ClearCurrentRoleData = Forget}

-- The stand-in's codes for trouble with its save, which a passing line would not do justice.
local FirstSaveNotice, LastSaveNotice = 9003, 9005

function WordsOfCode(code)
  local words = Conf.ResCodeConf:GetMsg(code)
  return words ~= "" and words or string.format("没有成功（%d）", code)
end

-- Each refusal of the server; and 0 for a gift code that was taken, the only success that comes this way.
function ClientLua.RecvErrorCode(text, code)
  if code == 0 then return TellSuccess("兑换成功") end

  Login.refusal = WordsOfCode(code)
  if code >= FirstSaveNotice and code <= LastSaveNotice then
    ClientLua.saveNotice = WordsOfCode(code)
    if not Battle.Cur then return end
  end
  UI.ShowHUDMsg(WordsOfCode(code))
end

-- Runs while the lobby stands: a notice waits for it, and a link that was lost unnoticed is brought back, since mail
-- and chat come only to who is logged in.
function WatchServer()
  local function hasNotice() return ClientLua.saveNotice ~= nil and Lobby.UI ~= nil end
  local function isCutOff()
    return Lobby.Cur ~= nil and not GameContext.mNetworkManager:IsConnected() and UIDisconnectTip.sLastMsg == ""
  end

  When(function() return not Lobby.Cur or hasNotice() or isCutOff() end, function()
    if not Lobby.Cur then return end
    if hasNotice() then
      UI.ShowMessageBox("存档", ClientLua.saveNotice, nil, "", "OPStyle=ok")
      ClientLua.saveNotice = nil
    else
      Send.SendSyncTime()                    -- fails to go out, which starts the retries
    end
    WatchServer()
  end)
end

-- From the client, when the player turns to another window or comes back.
function ClientLua.OnApplicationPause(paused)
  ClientLua.isPlayerAway = paused
end

-- The server has moved the user, and the screen is covered: make the mode that belongs to the scene.
function ClientLua.CreateGameMode(gsp)
  local row = gsp.mSceneConf
  Forget()
  if not row or row.cate == 0 then return Client.Cur:EnterLobby() end
  ChapterRun.Enter(row)
end
