-- The effects of the things that lie about in a fight. The table of usable items names these functions.
BattleUsableItemTrigger = {}

-- "share" is the fraction of the hero's maximum HP that he gets back.
function BattleUsableItemTrigger.Heal(player, options)
  local life = player.mAttr:GetMaxHp() * options:GetF("share", 0)
  player:ChangeHP(life, 0, nil)
  if Battle.UI then Battle.UI:ShowHeal(player, life) end
end
