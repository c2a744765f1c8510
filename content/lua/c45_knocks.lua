-- Sound in the private chat. There is no microphone, so a player knocks a rhythm on his bowl: it is stored with the
-- chat's buffer service, its id goes over the chat, and whoever taps the line fetches and hears it.

-- A rhythm is a text of beats: "x" knocks, "." rests. Buffers are sent as Base64.
local Rhythms = {
  "eC54LnguLi4u",                                  -- x.x.x....
  "eHgueHgueC4u",                                  -- xx.xx.x..
  "eC54eC54Lngu",                                  -- x.xx.x.x.
}
local BeatSeconds = 0.16
local RhythmSeconds = 2
local PrivateChannel = enum.ChatChannelType.CHAT_CHANNEL_PERSONAL

function UIChatLua:OnClickKnock()
  if ClientSettings.sPubChatBufferPutURL == "" then return UI.ShowHUDMsg("这个服务器没有这项功能。") end

  local upload = string.format('{"uid":%d,"chunk":"%s"}', Func.CurUserID, Rhythms[math.random(#Rhythms)])
  local options = FunctionParamSet.new("to=" .. self.partner:GetID())
  WWWNotifier.AddRequestPackJson(ClientSettings.sPubChatBufferPutURL, "SendBuffer", upload, options)
  self:Lines():MarkTop(true)
end

-- Called by GlobalServerBufferStorage.
function UIChatLua:OnBufferSended(result)
  if not result.bSucc or JsonUtils.GetChild(result.jdRet, "code") ~= 0 then return UI.ShowHUDMsg("没发出去") end

  local id, to = JsonUtils.GetChild(result.jdRet, "id"), result.wreq.fps:GetL("to", 0)
  Send.SendChatWithAudioID(PrivateChannel, to, id, RhythmSeconds)
end

-- Called by a UIChatLine that is tapped.
function UIChatLua:OnClickLine(line, row)
  if line.HasAudio then Mod.GlobalServerBufferStorage:RequestBuffer(0, line.sAudioID, nil) end
end

-- Called by GlobalServerBufferStorage.
function UIChatLua:OnBufferRecved(result)
  if not result.bSucc then return UI.ShowHUDMsg("东西已经不在了。") end

  self.rhythm = GameUtils.BytesToString(result.buf)
  self.node:CancelDelayCall("PlayBeat")
  self:PlayBeat(1)
end

function UIChatLua:PlayBeat(beat)
  if self.rhythm:sub(beat, beat) == "x" then Sound.TriggerEvent("knock", 1) end
  if beat < #self.rhythm then self.node:DelayCall(BeatSeconds, "PlayBeat", beat + 1) end
end
