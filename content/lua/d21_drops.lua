-- What fallen enemies leave behind.

local COINS = 3

BattleFeature("Drops")

-- Only to be seen: the purse fills at the end of the stage.
function Drops:OnPostPlayerDie(dead)
  if not dead:IsNPC() then
    return
  end
  for i = 1, COINS do
    self.battle:SpawnDropGold(1, dead:GetBeHitPos(), dead:GetFace() + i * 360 / COINS)
  end
end
