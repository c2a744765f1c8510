-- The chat: with everybody, and with single players.

local SystemChannel = ChatDef.SystemChannel
local BannerChannel = enum.ChatChannelType.CHAT_CHANNEL_SYSTEMPOPUP

-- How many letters of a translation fit into a message over the hall. The template has the number for Chinese.
local LettersInCorner = 100

Class("UIChatLua", ListeningView)
ChatUtils = {}

function UILobbyLua:OnClickUIChat() Show("UIChat") end

RedDot("Chat", function() return Mod.ChatMgr:CheckHasNewPrivateChat() end)

-- Called by ChatMsg. Returns the text for a line whose second argument is an item that a player has gained.
function ChatUtils.ItemGainText(line)
  local gain = line:GetEventArg(1)
  return string.format("%s 得到 %s×%d", gain.info, ItemName(gain.idx), gain.num)
end

-- Called by ChatMgr for each new line, wherever the player is, and again for the last line when he has read it.
function ChatUtils.OnLine(line)
  RefreshDot("Chat")

  -- The server announces new mail by a line in the system's channel.
  if line.Channel == SystemChannel and not line.HasItem then Func.MailMgr:RequestMailList() end

  -- Only the lobby has the banner; what is announced during a battle waits for it.
  if line.Channel == BannerChannel and not UISystemBroadcast.Instance then
    UISystemBroadcast._broadCastList:Enqueue(line)
  end
end

-- Called when the lobby starts, before the first message appears in its corner.
function ChatUtils.FitCorner()
  if LanguageDefs.sLanguageName then
    Lobby.UI.mChatSmall.uilstChat.mDuplicateFrom.nChatSimpleMaxLen = LettersInCorner
  end
end

function UIChatLua:OnShow(fps)
  self:Listen(Mod.ChatMgr, Mod.GlobalServerUserInfo, Mod.GlobalServerBufferStorage)
  self.lookedUp = {}
  self:TalkTo(nil)
end

-- Shows the talk with a player, who can be written to at once; nil is the one with everybody.
function UIChatLua:TalkTo(user)
  self.partner = user
  self.world.Node.Active = user == nil
  self.private.Node.Active = user ~= nil
  if user then self.private:SetChatTarget(user) end
  self:OnChatUpdate()
  self:Lines():MarkTop(true)
  self.input:TakeFocus()
end

-- The list that shows the lines of the current talk.
function UIChatLua:Lines() return self.partner and self.private.mChatList or self.world end

-- The talks to choose from: the one with everybody, one for each player who has written or was written to, and one for
-- the player whom the user is about to write to. Strangers are looked up first.
function UIChatLua:Partners()
  local chat, users = Mod.ChatMgr, Mod.GlobalServerUserInfo
  local partners = {{}}
  for i = 0, chat:GetPrivateChatSessionCount() - 1 do
    local session = chat:GetPrivateChatSessionByIndex(i)
    local id = session.mFirstMsg.GetOtherUserID
    if users:Find(id) then
      partners[#partners + 1] = {user = users:Find(id), hasNew = session.mChatList.bHasNew}
    elseif not self.lookedUp[id] then            -- only once: each answer leads here again
      self.lookedUp[id] = true
      users:RequestUser(id)
    end
  end
  if self.partner and not chat:GetPrivateChatSession(self.partner:GetID()) then
    partners[#partners + 1] = {user = self.partner}
  end
  return partners
end

local function idOf(user)
  return user and user:GetID() or 0
end

-- Called by ChatMgr. The private talk refreshes itself.
function UIChatLua:OnChatUpdate(line)
  if not self.partner then self.world:ShowChat(Mod.ChatMgr.mChatWorld) end

  self.userOfRow = {}
  FillFrom(self.talks, self:Partners(), function(row, talk)
    local label = row:Find("Text"):Get(UITextLocalize)
    label.Verbatim = talk.user ~= nil
    label.Text = talk.user and talk.user:GetName() or "大家"
    MarkChosen(row, idOf(talk.user) == idOf(self.partner))
    row:Find("New").Active = talk.hasNew == true
    self.userOfRow[row.Name] = talk.user
  end)
end

UIChatLua.OnGSUserWWWDone = UIChatLua.OnChatUpdate

function UIChatLua:OnClickTalk(button) self:TalkTo(self.userOfRow[button.Node.Name]) end

-- Called by the button, and by the text box at Enter. The box keeps the focus, so that the player can write on.
function UIChatLua:OnClickSend()
  self.input:TakeFocus()
  local text = self.input.Text
  if not text:find("%S") then return UI.ShowHUDMsg("先写点什么") end

  if self.partner then
    Send.SendChatToPlayer((text:gsub(";", "；")), self.partner:GetID())      -- a ";" would end the text
  else
    Send.SendChatWFuncs(text)
  end
  self.input.Text = ""
  self:Lines():MarkTop(true)
end
