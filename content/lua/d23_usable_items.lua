-- The usable items that the hero keeps for later; table/BattleUsableItemBase names these functions.

-- Why the item that is being used has done nothing, so that UseUp leaves it to the hero; nil if it has done something.
local whyInVain

-- Whether an enemy within the radius is dizzy. Differences in height do not count, as for EmitAurora.
local function IsAnybodyDizzy(hero, radius)
  local enemies = Battle.Cur:GetAllEnemys()
  for i = 0, enemies.Count - 1 do
    local enemy = enemies:At(i)
    local way = enemy:GetPos() - hero:GetPos()
    if way.x ^ 2 + way.z ^ 2 <= radius ^ 2 and enemy.mUstateMgr:UstateExist(Id.USTATE_STUN) then
      return true
    end
  end
  return false
end

-- Stuns enemies within "radius" metres for "seconds".
function BattleUsableItemTrigger.Gong(player, options)
  local battle = Battle.Cur
  local at = player:GetPos()
  local radius = options:GetF("radius", 0)
  battle:EmitAurora(player, at, UstateAuroraTarget.enemy, Id.USTATE_STUN, options:GetF("seconds", 0), 1, radius, 1)
  if not IsAnybodyDizzy(player, radius) then
    whyInVain = "附近没有能震晕的敌人，先留着"
    return
  end
  battle:SpawnPubEffect("act/toll", at, 0)
  Sound.GameAudioMgr:TriggerSimple("gong")
end

-- Adds "fire" to the hero's SP, which the ultra needs.
function BattleUsableItemTrigger.Stoke(player, options)
  if player:GetSP(0) >= ClientSettings.fMaxSP then
    whyInVain = "大招已经就绪，先留着"
    return
  end
  player:ChangeSPBy(options:GetF("fire", 0), 0)
  player:StartActEffectWParams("act/gather", FunctionParamSet.new("Offset=0,1,0"))
end

function BattleUsableItemTrigger.Eat(player, options)
  if player:GetHPR() >= 1 then
    whyInVain = "生命是满的，先留着"
    return
  end
  BattleUsableItemTrigger.Heal(player, options)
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
  if whyInVain then
    UI.ShowHUDMsg(whyInVain)
    whyInVain = nil
    hero:SetAction(ActIds.Stand, ActOverride.Always)
    return hero:RefreshUsableItemSkillChain()      -- else its slot would stay shut
  end
  Battle.BattleUsableItemMgr:ConsumeItemNum(item, 1)
  hero:RefreshUsableItemSkillChain()
  if item.stack < 1 then
    chain:SetChainCoolDown(DOUBLE_PRESS_SECONDS)
  end
end

BattleFeature("UsableItems")

local TIP_SECONDS = 4

-- The kinds of which the player has been told, since the game was started, what they do. What the hero has in the first
-- battle from the beginning is known from another time.
local explained

-- Says what an item does when the first of its kind is kept, as soon as there is room for it. After the battle this
-- would lie over the result, so it waits for the next stage. A tip that the battle's end cuts off comes again there.
function UsableItems:OnUpdate()
  local kept = Battle.BattleUsableItemMgr.lstItems
  if kept.Count == self.kinds then
    return
  end
  local areKnown = not explained
  if not areKnown and not BattleUtils.HasRoomForTip() then
    return
  end
  explained = explained or {}
  for item in each(kept) do
    local kind = item.buitconf                     -- nil if the table no longer has it
    local isNew = not areKnown and not explained[item.idx]
    if isNew and kind and kind.desc ~= "" then
      local text = "捡到" .. kind.name .. "：" .. kind.desc
      return BattleUtils.ShowSceneFastTip(TIP_SECONDS, text, function() explained[kind.idx] = true end)
    end
    explained[item.idx] = true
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
