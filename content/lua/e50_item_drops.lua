-- Enemies leave usable items behind. Their "drop_item_group" says which, together with table/BattleUsableItemGroup.
BattleFeature("ItemDrops")

local ANY_CHAPTER = 0

function ItemDrops:OnPostPlayerDie(dead)
  local chapter = self.battle.mChapterConf and self.battle.mChapterConf.idx or ANY_CHAPTER
  local drops = BattleUsableItemConfigMgr.Instance
  local group = drops:FindDropGroupByChapGroupAlt(dead.DropPickItemGroup, chapter, ANY_CHAPTER)
  local drop = group and group:RandomDropItem()
  if drop then
    self.battle.mPickableUsableItemObjMgr:SpawnItem(drop.idx, drop.num, dead:GetPos())
  end
end

local STEP = 2              -- metres
local DRAWN_AFTER = 1       -- seconds
local STORED = 1

local function HasRoomFor(kind)
  return kind.usetype == STORED and Battle.BattleUsableItemMgr:GetItemNum(kind.idx) < kind.maxstorage
end

-- Draws an item that lies a step away to the hero, if he has room for it: under the skill buttons nobody would see it.
-- One at a time, as each needs room.
function ItemDrops:OnUpdate()
  local items = self.battle.mPickableUsableItemObjMgr.lstItems
  for i = 0, items.Count - 1 do
    local hero = self.battle:GetSelfPlayer()
    local isNear = items[i].fTime > DRAWN_AFTER and Vector3.Distance(items[i]:GetPos(), hero:GetPos()) < STEP
    if isNear and HasRoomFor(items[i].mItem.buitconf) then
      return items[i]:AttractToPlayerSelf(hero)
    end
  end
end

-- Called before the hero leaves a place for good: gives him at once what lies there, or is still flying to him, if he
-- has room for it. A fallen hero drinks no tea: he goes on with all his life.
function ItemDrops:TakeAll()
  local lying = self.battle.mPickableUsableItemObjMgr
  local hero = self.battle:GetSelfPlayer()
  for thing in each(lying.lstItems) do
    local kind = thing.mItem.buitconf
    if HasRoomFor(kind) or kind.usetype ~= STORED and not hero.IsHPZero then
      Battle.BattleUsableItemMgr:PickItemSucc(hero, kind, thing.mItem.stack)
    end
  end
  lying:ReleaseAll()
end

-- In the practice stage, two of each of the StoredItems lie in a row behind the entrance. Neither the hero nor a dummy
-- hides them from the camera.
BattleFeature("ItemShelf")

local SHELF_DEPTH = 2.4
local SHELF_GAP = 1.3

function ItemShelf.Applies(battle)
  return battle.SceneIdx == Id.SCENE_PRACTICE
end

function ItemShelf:OnBattleStart()
  local entrance = self.battle:GetSelfPlayer():GetPos()
  for place, id in ipairs(StoredItems) do
    local steps = place == 1 and -1.5 or place - 1.5         -- none right behind the hero, who may carry a barrel
    local at = entrance + Vector3.new(steps * SHELF_GAP, 0, SHELF_DEPTH)
    self.battle.mPickableUsableItemObjMgr:SpawnItem(id, 2, at)
  end
end
