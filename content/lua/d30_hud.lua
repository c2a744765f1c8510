-- The screen of a battle. A button of ui/UIBattle sends its event to UIBattleLua, and one of the skill panel to
-- UIBattleSkillLua: a feature declares that member in its own file, and finds itself with BattleLua.Feature.

local ULTRA_SLOT = 5
local MODAL = 1

Class("UIBattleLua", View)

-- BattleLua:End orders it.
function UIBattleLua:ShowResult()
  if BattleLua.Cur then
    Show("UIResult", MODAL)
  end
end

-- The pause button, and the back key. A battle that has ended goes on to its result.
function UIBattleLua:OnBtnExitBattle()
  if BattleLua.Cur and not BattleLua.Cur.result then
    Show("UIPause", MODAL)
  end
end

Class("UIBattleSkillLua", View)

-- UIBattleSkill has bound its buttons to a hero. It leaves the slot of the ultra to the scripts.
function UIBattleSkillLua:OnSkillBtnsInit()
  self:BindButton(self.panel.btnUltra, ULTRA_SLOT)
  if BattleLua.Cur then
    BattleLua.Cur:Tell("OnSkillBtnsInit", self)
  end
end

-- The button shows when the hero has a skill in that slot.
function UIBattleSkillLua:BindButton(button, slot)
  self.panel.arSkBtns[slot] = button
  button:Init(self.panel.mPlayer.mBattleSkills:GetChainByIndex(slot))
end
