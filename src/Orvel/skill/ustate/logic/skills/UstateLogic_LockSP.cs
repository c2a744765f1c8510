namespace Orvel;

/// <summary>Meant to keep the SP as it is; nothing reads it yet.</summary>
public sealed class UstateLogic_LockSP : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bLockSP = true;
}
