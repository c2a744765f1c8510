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
    self.node.Node:Get(UINPCDialog).ttContentNew:ShowText(fps:GetS("text"))
  end
end
