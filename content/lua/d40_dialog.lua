-- What the lines of a story may call.

Class("UINPCDialogLua", View)

-- The name of a chapter over the picture: "title=..;text=..".
function UINPCDialogLua:Title(fps) UI.ShowHUDBanner(0, fps:GetS("title"), fps:GetS("text")) end
