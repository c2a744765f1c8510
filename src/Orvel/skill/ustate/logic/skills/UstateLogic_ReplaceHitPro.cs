namespace Orvel;

/// <summary>One hit property acts as another.</summary>
public sealed class UstateLogic_ReplaceHitPro : UstateLogic_ReplaceId
{
    public override void Start() => Player.mReplaceMgr.AddHitProReplace(nFrom, nTo);

    /// <summary>Unless another ustate has replaced it since.</summary>
    public override void Finish()
    {
        if (Player.mReplaceMgr.TransHitPro(nFrom) == nTo)
            Player.mReplaceMgr.RemoveHitProReplace(nFrom);
    }
}
