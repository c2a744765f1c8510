-- The script of the form that tells a story. The lines of the story can call its members.

Class("UINPCDialogLua", View)

-- Shows a banner over the picture, such as the name of a chapter: "title=..;text=..".
function UINPCDialogLua:Title(fps) UI.ShowHUDBanner(0, fps:GetS("title"), fps:GetS("text")) end

-- The back key skips the story once the button for that is shown. A question waits for its answer.
function UINPCDialogLua:OnBack()
  local form = self.node.Node:Get(UINPCDialog)
  if form.btnSkip.Active and not form.plChoices.Active then
    form:OnClose()
  end
end

-- For a line that addresses Axe as the hero on loan. A player who already plays Axe borrows another hero, so "text" is
-- shown instead.
function UINPCDialogLua:NameLeader(fps)
  if Func.CurRoleCls == Id.HERO_AXE then
    self.node.Node:Get(UINPCDialog).ttContent:ShowText(fps:GetS("text"))
  end
end

-- The first hero speaks for himself; these parameters of his lines hold the words of the others.
local WORDS = {[Id.HERO_KITE] = "kite", [Id.HERO_AXE] = "axe"}

-- For a line that creates the first hero's figure. If another hero leads in this battle, he takes the place.
function UINPCDialogLua:ShowLeader()
  local leader = Battle.Cur:GetSelfPlayer().mOwner.mGameRole
  if WORDS[leader.RoleCls] then
    local place = self.node.Node:Get(UINPCDialog).uilstPlayer3D:GetLast().Node:Below(UIPlayer3D)
    local name = place.mPlayerObj.Node.Name
    place:ShowPlayer(leader, nil)
    place.mPlayerObj.Node.Name = name
  end
end

-- For a line that this figure speaks: another hero has his own name and words.
function UINPCDialogLua:SpeakAsLeader(fps)
  local leader = Battle.Cur:GetSelfPlayer().mOwner.mGameRole
  local words = WORDS[leader.RoleCls]
  if words then
    local form = self.node.Node:Get(UINPCDialog)
    form.ltxtUserNameL.Text = leader.ClsName
    form.ttContentNew:ShowText(fps:GetS(words))
  end
end
