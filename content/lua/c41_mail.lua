-- Letters and their gifts.

Class("UIMailLua", ListeningView)

function UILobbyLua:OnClickUIMail() Show("UIMail") end

-- The newest comes first, letters and notices alike: a notice that stayed on top would hide new letters.
local function letters()
  local all = Func.MailMgr.mNormalMails:GetAllValidMails()
  all:AddList(Func.MailMgr.mSystemMails:GetAllValidMails())
  all:SortByTime()
  return Collect(all.lstMail)
end

RedDot("Mail", function()
  for _, mail in ipairs(letters()) do
    if mail:IsNew() or mail:CanExtractItem() then return true end
  end
  return false
end)

function UIMailLua:OnShow(fps)
  self:Listen(Func.MailMgr)
  Func.MailMgr:RequestMailList()
  self.letter:ShowNullMail()
  self:OnMailUpdate()
end

-- Called by MailManager for each letter that came or has changed.
function UIMailLua:OnMailUpdate(event)
  local all, open = letters(), self.letter.mMail
  self.txtEmpty.Node.Active = #all == 0
  FillFrom(self.list, all, function(row, mail)
    row:Get(UIMailBtn):ShowMail(mail)
    MarkChosen(row, mail == open)
  end)

  self.letter.Node.Active = open ~= nil and not open:IsInvalid()
  if not open then return end
  self.letter:ShowMail(open)
  self.letter.Node:Find("Delete").Active = not open.NoDelete and not open:CanExtractItem()
end

function UIMailLua:OnClickLetter(button)
  local mail = button.mMail
  self.letter:ShowMail(mail)
  ScrollToTop(self.text)
  Func.MailMgr:RequestMailRead(mail)
  self:OnMailUpdate()
end

function UIMailLua:OnClickTake() Func.MailMgr:RequestMailExtract(self.letter.mMail) end
function UIMailLua:OnClickDelete() Func.MailMgr:RequestMailDel(self.letter.mMail) end
