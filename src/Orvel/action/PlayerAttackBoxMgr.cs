namespace Orvel;

/// <summary>The live attack boxes of one character, used again and again.</summary>
public sealed class PlayerAttackBoxMgr : Component
{
    public PlayerObj? mPlayer;
    public PlayerAttackBox[] arAttBox = [];

    public void DoStart() { }
    public void DoRelease() { }
    public void DoUpdate(float dt) { }
    /// <summary>The records that are active in this step; all boxes of other records go out.</summary>
    public void SetCurAttackBox(PlayerActAttackBoxConf?[]? arConf, int nCount) { }
}
