-- The chat.

Class("UIChatLua", View)

function UILobbyLua:OnClickUIChat() Show("UIChat") end

function UIChatLua:OnShow(fps)
  Mod.ChatMgr:AddLuaListener(self.node.mScrObj, nil)
  self:OnChatUpdate()
end

function UIChatLua:OnHide() Mod.ChatMgr:RemoveLuaListener(self.node.mScrObj, nil) end
function UIChatLua:OnChatUpdate(line) self.lines:ShowChat(Mod.ChatMgr.mChatWorld) end

function UIChatLua:OnClickSend()
  if self.input.Text == "" then return end
  Send.SendChatPub(self.input.Text)
  self.input.Text = ""
end
