namespace Orvel;

/// <summary>What ends a ustate before its time.</summary>
public struct UstateStopCond
{
    public bool bEndStateChanged;
    public bool bEndBeHit;
    public bool bEndStatePassive;
    public bool bEndStateAttack;
    public bool bEndOnDie;
    public bool bEndOnShieldBreak;
    public bool bEndOnFocusOut;
    public bool bEndOnNoGrab;
}
