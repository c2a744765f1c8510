-- Coins spring from fallen enemies, and the rewards of a won stage from the last of them. They fly to the hero, and
-- their icons rise over him. This is only for show: the server fills the bag.

local COINS = 3
local FIRST_PASS = enum.EventType.EVENT_SCENE_PASS_0
local LATER_PASS = enum.EventType.EVENT_SCENE_PASS_N

BattleFeature("Drops")

function Drops:OnSceneBuild()
  self.flying = {}
  self.panel = self.battle.mUIBattle.plDropItem
end

function Drops:OnPostPlayerDie(dead)
  if not dead:IsNPC() or dead:GetTeam() ~= Teams.Enemy then
    return
  end
  self.lastFall = dead:GetBeHitPos()
  for i = 1, COINS do
    self.battle:SpawnDropGold(1, self.lastFall, dead:GetFace() + i * 360 / COINS)
  end
end

function Drops:OnBattleEnd(result)
  self.awaitsRewards = result.win and self.lastFall ~= nil
end

function Drops:OnUpdate()
  if self.awaitsRewards then
    self:DropRewards()
  end
  for drop, item in pairs(self.flying) do
    if not IsAlive(drop) or not drop.IsLive then
      self.flying[drop] = nil
      self:ShowIcon(item)
    end
  end
  local drops = self.battle.mItemDropMgr.lstDrops
  for i = 0, drops.Count - 1 do
    if drops[i].IsLive then
      self.flying[drops[i]] = drops[i].nItemIdx
    end
  end
end

-- Skips an item whose icon is still waiting for its turn, so that a handful of coins does not get an icon each.
function Drops:ShowIcon(item)
  if not self.panel.lstCachedGain:Contains(item) then
    self.panel:SpawnItem(item, 1, self.battle:GetSelfPlayer():GetPos())
  end
end

function Drops:DropRewards()
  local rewards = Mod.BattleChapterRun:GetItemGainByEvent(BattleLua.Cur.isPassed and LATER_PASS or FIRST_PASS)
  if rewards.lstItem.Count > 0 then
    self.awaitsRewards = false
    self.battle.mItemDropMgr.bBossDropAlready = false
    self.battle.mItemDropMgr:DoBossItemDrops(self.lastFall, 0, rewards)
  end
end
