-- What the things do that lie about in a fight: the table of usable items names these.
BattleUsableItemTrigger = {}

-- "share" of the whole life.
function BattleUsableItemTrigger.Heal(player, options)
  local life = player.mAttr:GetMaxHp() * options:GetF("share", 0)
  player:ChangeHP(life, 0, nil)
  if Battle.UI then Battle.UI:ShowHeal(player, life) end
end
