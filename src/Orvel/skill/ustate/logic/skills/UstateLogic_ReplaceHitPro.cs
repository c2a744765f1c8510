namespace Orvel;

/// <summary>The character's hits use one hit property in place of another.</summary>
public sealed class UstateLogic_ReplaceHitPro : UstateLogic_ReplaceId
{
    private protected override HeldMap<int, int> Replaced => Player.mReplaceMgr.mapHitproReplace;
}
