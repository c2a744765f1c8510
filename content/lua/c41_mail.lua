-- Letters and their gifts.

Class("UIMailLua", View)

function UILobbyLua:OnClickUIMail() Show("UIMail") end

function UIMailLua:OnShow(fps)
  Func.MailMgr:AddLuaListener(self.node.mScrObj, nil)
  Func.MailMgr:RequestMailList()
  self:ShowList()
end

function UIMailLua:OnHide() Func.MailMgr:RemoveLuaListener(self.node.mScrObj, nil) end

function UIMailLua:OnMailUpdate(event)
  self:ShowList()
  if self.letter.mMail then self.letter:ShowMail(self.letter.mMail) end
end

function UIMailLua:ShowList()
  local mails = Func.MailMgr.mNormalMails
  self.txtEmpty.Node.Active = mails.Count == 0
  FillList(self.list, function(i) return mails:At(i) end, mails.Count, function(row, mail) row:Get(UIMailBtn):ShowMail(mail) end)
end

function UIMailLua:OnClickLetter(button)
  self.letter.Node.Active = true
  self.letter:ShowMail(button.mMail)
  if button.mMail:IsNew() then Func.MailMgr:RequestMailRead(button.mMail) end
end

function UIMailLua:OnClickTake() Func.MailMgr:RequestMailExtract(self.letter.mMail) end
