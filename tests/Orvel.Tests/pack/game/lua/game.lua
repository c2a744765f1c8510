BattleForm = {pot = Id.NPC_POT}
function BattleForm.new() end
function BattleForm:OnAuto() end

RolePubAct = {}
function RolePubAct.Cheer() end
