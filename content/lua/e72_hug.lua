-- The grab of the Hugging Urn. Its acts (act/272.xml) call these, with the urn and the call's parameters.

RolePubAct = RolePubAct or {}

local HUGGED_ACT = 350
local LONGEST_HUG = 3

local function CanBeHugged(victim)
  return victim ~= nil
    and victim:GetState() == ePlayerState.hurtback
    and not victim.IsHPZero
    and not victim.mGrab2:IsBeingGrabbed()
end

-- Called when the urn has reached out and hit a character: begins the hug. If the hit did not make the victim stagger,
-- the urn gives up.
function RolePubAct.HugSeize(urn)
  local victim = urn.mTargetMgr:GetLastHitPlayer()
  if not CanBeHugged(victim) then
    urn:SetAction(ActIds.Stand, ActOverride.Always)
    return
  end
  victim:SetAction(HUGGED_ACT, ActOverride.Always)
  victim:ClearVelocity()

  -- mGrab2 keeps the victim from acting. mGrab, together with the ustate, holds it at the urn's tag point "Grab".
  urn.mGrab2:GrabStartLink(victim)
  urn.mGrab:GrabOther(victim)
  victim.mGrab:GrabByOther(urn)
  victim.mUstateMgr:AddUstate(Id.USTATE_HUGGED, LONGEST_HUG, 1, 1, urn, nil)
end

function RolePubAct.HugSqueeze(urn, params)
  Battle.Cur:PlayerForceBehit(urn.mGrab2.plActGrabbing, params:GetI("hit", 0), nil, urn, 1)
end

function RolePubAct.HugThrow(urn, params)
  local victim = urn.mGrab2.plActGrabbing
  if not victim then
    return
  end
  urn.mGrab2:GrabDeLink(victim)
  victim.mGrab:GrabByOtherEnd()
  victim.mUstateMgr:Remove(Id.USTATE_HUGGED)
  victim:SetFaceForce(urn:GetFace())
  Battle.Cur:PlayerForceBehit(victim, params:GetI("hit", 0), nil, urn, 1)
  if victim:GetAction() == HUGGED_ACT then
    victim:SetAction(ActIds.HurtFly, ActOverride.Always)       -- even a victim that cannot be hurt has to fall
  end
end

-- Called when the hug ends before the throw, for instance because the urn was hit.
function RolePubAct.HugBreakOff(urn)
  local victim = urn.mGrab2.plActGrabbing
  if victim then
    victim.mGrab:GrabByOtherEnd()
    urn.mGrab2:GrabInterrupt()
    victim:SetFaceForce(victim:GetFace())
  end
end
