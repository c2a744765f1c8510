namespace Orvel;

/// <summary>What ends a unit state before its time.</summary>
public struct UstateStopCond
{
    public bool bEndStateChanged, bEndBeHit, bEndStatePassive, bEndStateAttack, bEndOnDie, bEndOnShieldBreak, bEndOnFocusOut, bEndOnNoGrab;
}
