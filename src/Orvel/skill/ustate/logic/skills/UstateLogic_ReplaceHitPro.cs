namespace Orvel;

/// <summary>One hit property acts as another.</summary>
public sealed class UstateLogic_ReplaceHitPro : UstateLogic_ReplaceId
{
    private protected override HeldMap<int, int> Replaced => Player.mReplaceMgr.mapHitproReplace;
}
