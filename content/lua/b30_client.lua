-- What the client asks of its scripts in every mode.

ClientLua = {}

function ClientLua.ClearCurrentRoleData()
  Forget()
  ChapterRun.lost = nil                            -- the next player has lost nothing yet
end

-- The first and last of the stand-in's notices about its save that get a message box: a passing line is easily missed.
local FirstSaveNotice, LastSaveNotice = 9003, 9005

function WordsOfCode(code)
  local words = Conf.ResCodeConf:GetMsg(code)
  return words ~= "" and words or string.format("没有成功（%d）", code)
end

-- Called with the server's code when it has refused something, or has news of the save; and with 0 when it has accepted
-- a gift code, the only request whose success is reported here.
function ClientLua.RecvErrorCode(text, code)
  if code == 0 then
    UISettingsLua.OnRedeemed()
    return TellSuccess("兑换成功")
  end

  Login.refusal = WordsOfCode(code)
  if code >= FirstSaveNotice and code <= LastSaveNotice then
    ClientLua.saveNotice = WordsOfCode(code)
    if not Battle.Cur then return end
  end
  UI.ShowHUDMsg(WordsOfCode(code))
end

-- Runs while the player is in the lobby. It shows a notice about the save that has waited for the lobby, and reconnects
-- when the link was lost unnoticed, since mail and chat come only to players who are logged in.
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
      Send.SendSyncTime()                    -- fails, which makes the client reconnect
    end
    WatchServer()
  end)
end

-- Called by the client when the player turns to another window, and when he comes back.
function ClientLua.OnApplicationPause(paused)
  ClientLua.isPlayerAway = paused
end

-- Called when the server has moved the user to a scene, and the screen is covered. Makes the scene's mode.
function ClientLua.CreateGameMode(gsp)
  local row = gsp.mSceneConf
  Forget()
  if not row or row.cate == 0 then return Client.Cur:EnterLobby() end
  ChapterRun.Enter(row)
end
