-- The battle waits while this form is open.

Class("UIPauseLua", View)

function UIPauseLua:OnShow()
  Battle.Cur:SetPauseAll(true)
end

function UIPauseLua:OnHide()
  if Battle.Cur then
    Battle.Cur:SetPauseAll(false)
  end
end

function UIPauseLua:OnClickGo()
  Hide("UIPause")
end

function UIPauseLua:OnClickLeave()
  if Battle.Cur then
    Battle.Cur:ReturnToLobby("")
  end
end
