-- The usable items that the hero keeps for later; table/BattleUsableItemBase names these functions.

-- Stuns enemies within "radius" metres for "seconds".
function BattleUsableItemTrigger.Gong(player, options)
  local battle = Battle.Cur
  local at = player:GetPos()
  local seconds = options:GetF("seconds", 0)
  battle:EmitAurora(player, at, UstateAuroraTarget.enemy, Id.USTATE_STUN, seconds, 1, options:GetF("radius", 0), 1)
  battle:SpawnPubEffect("act/toll", at, 0)
  Sound.GameAudioMgr:TriggerSimple("gong")
end

-- Adds "fire" to the hero's SP, which the ultra needs.
function BattleUsableItemTrigger.Stoke(player, options)
  player:ChangeSPBy(options:GetF("fire", 0), 0)
  player:StartActEffectWParams("act/gather", FunctionParamSet.new("Offset=0,1,0"))
end

-- Set while an item is being used that had nothing to do, so that UseUp leaves it to the hero.
local wasInVain = false

-- Heals, unless the hero has all his HP.
function BattleUsableItemTrigger.Eat(player, options)
  wasInVain = player:GetHPR() >= 1
  if not wasInVain then
    BattleUsableItemTrigger.Heal(player, options)
  end
end

-- The kinds that the hero keeps on keys 1 to 6.
StoredItems = {Id.USABLE_GOURD, Id.USABLE_GLAZE, Id.USABLE_FEATHER, Id.USABLE_GONG, Id.USABLE_BUN, Id.USABLE_WINE}

-- When an item is used up, another one may move into its slot. A second press within this time was still meant for the
-- first item, so it does nothing.
local DOUBLE_PRESS_SECONDS = 0.8

-- Using an item counts as starting a skill with the item's id. The client applies the effect, but scripts must reduce
-- the count.
local function UseUp(role, chain)
  local item = chain.CurSkill
  local hero = chain.mOwner.mPlayer
  if wasInVain then
    wasInVain = false
    hero:SetAction(ActIds.Stand, ActOverride.Always)
    hero:RefreshUsableItemSkillChain()             -- else its slot would stay shut
    return UI.ShowHUDMsg("生命是满的，先留着")
  end
  Battle.BattleUsableItemMgr:ConsumeItemNum(item, 1)
  hero:RefreshUsableItemSkillChain()
  if item.stack < 1 then
    chain:SetChainCoolDown(DOUBLE_PRESS_SECONDS)
  end
end

BattleFeature("UsableItems")

local TIP_SECONDS = 3

-- The kinds of which the player has been told, since the game was started, what they do.
local explained = {}

-- Says what an item does when the first of its kind is kept, as soon as there is room for it. After the battle this
-- would lie over the result, so it waits for the next stage. The items of a saved run are known.
function UsableItems:OnUpdate()
  local kept = Battle.BattleUsableItemMgr.lstItems
  if kept.Count == self.kinds then
    return
  end
  local areKnown = not self.kinds and not BattleLua.Cur.goesOn
  if not areKnown and (BattleLua.Cur.result or not BattleUtils.HasRoomForTip()) then
    return
  end
  for item in each(kept) do
    local kind = item.buitconf                     -- nil if the table no longer has it
    local isNew = not areKnown and not explained[item.idx]
    explained[item.idx] = true
    if isNew and kind and kind.desc ~= "" then
      return BattleUtils.ShowSceneFastTip(TIP_SECONDS, "捡到" .. kind.name .. "：" .. kind.desc)
    end
  end
  self.kinds = kept.Count
end

-- Has UseUp called for every item that has no function of its own. This is done only when a stage is built, because the
-- table is not loaded yet when this file runs.
function UsableItems:OnSceneBuild()
  for item in each(BattleUsableItemConfigMgr.Instance.lstBaseConf) do
    local hook = "OnSkillStart_" .. item.idx
    Role100[hook] = Role100[hook] or UseUp
  end
end
