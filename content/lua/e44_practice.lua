-- The practice stage. Its rows in SceneEvent.tsv start this logic object and raise the events that it listens to.

local Event = ClientDef.SceneEvent
local DUMMY_SERIAL = 901
local DUMMY_GROUP = 1
local DUMMIES = 3
local FACING_ENTRANCE = 270
local TIDY_AFTER = 5        -- seconds without a hit

Class("PracticeYard")
function PracticeYard:Init(logic)
  self.logic = logic
  self.dummies = {}
  logic:ListenSceneEventParam(Event.EVENT_GROUP_ON, DUMMY_GROUP, "Tidy")
end

-- Puts each standing dummy back on its mark, with full HP, and replaces those that are gone.
function PracticeYard:Tidy()
  local battle = Battle.Cur
  for i = 1, DUMMIES do
    local mark = battle:GetScene():GetSceneZoneByName("dummy" .. i):GetPos()
    local dummy = self.dummies[i]
    if not dummy or not IsAlive(dummy) or dummy.IsHPZero then
      dummy = battle:SpawnSceneNPCInstance(DUMMY_SERIAL, DUMMY_GROUP, mark, FACING_ENTRANCE, nil)
      dummy.mBattleEvNotifier:AddLuaListener(self.logic, nil)
      self.dummies[i] = dummy
    elseif dummy:GetState() == ePlayerState.stand then
      battle:SpawnPubEffect("hit/dust", dummy:GetPos(), 0)
      dummy:SetPos(mark)
      dummy:SetHPToMax()
    end
  end
end

-- Called when a dummy is hit: they are tidied up once nobody has hit them for a while.
function PracticeYard:OnBeHit(hit)
  self.logic:CancelDelayCall("Tidy")
  self.logic:DelayCall(TIDY_AFTER, "Tidy", nil)
end
