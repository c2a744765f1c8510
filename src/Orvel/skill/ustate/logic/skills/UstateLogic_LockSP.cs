namespace Orvel;

/// <summary>SP stays as it is; nothing reads it yet.</summary>
public sealed class UstateLogic_LockSP : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bLockSP = true;
}
