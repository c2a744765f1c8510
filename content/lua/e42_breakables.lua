-- Things in a stage that break. Each kind has a class "SceneObj" + its number, and its states are in SceneObjConf.xml.

local WHOLE, SPLIT, BROKEN = 1, 2, 9

Class("Breakable")
function Breakable:Init(thing)
  self.thing = thing
end

-- Called while the thing is being built, before it has its model.
function Breakable:OnCreate()
  local immunities = "bati,fixpos,fixface,nograb,noforcefield,noustate,targetignore,nodiecount,nodieevent"
  self.thing.mAttr:ParseResistance(immunities)
  self.thing.mBattleEvNotifier:AddLuaListener(self.thing.mScrObj, nil)
  self.thing.mScrObj:DelayCall(0, "Begin", nil)
end

function Breakable:Begin()
  self.thing:SetState(WHOLE)
end

-- Also called when the instruction "kill_all_npc" clears a stage at its end.
function Breakable:OnHPZero()
  self:Spill(Battle.Cur)
  self.thing:SetState(BROKEN)
end

local COINS = 6

-- The crate splits at the first blow, and is full of coins.
local Crate = Class("SceneObj" .. Id.NPC_CRATE, Breakable)

function Crate:OnBeHit(hit)
  if not self.thing.IsHPZero then
    self.thing:SetState(SPLIT)
  end
end

function Crate:Spill(battle)
  for i = 1, COINS do
    battle:SpawnDropGold(1, self.thing:GetBeHitPos(), i * 360 / COINS)
  end
end

-- The hamper breaks at once, and leaves a pot of tea.
local Hamper = Class("SceneObj" .. Id.NPC_HAMPER, Breakable)

function Hamper:Spill(battle)
  battle.mPickableUsableItemObjMgr:SpawnItem(Id.USABLE_TEA, 1, self.thing:GetPos())
end
