namespace Orvel;

/// <summary>The attack boxes of one character, in use or not.</summary>
public sealed class PlayerAttackBoxMgr : AttackBoxSet<PlayerAttackBox, PlayerActAttackBoxConf>
{
    public PlayerObj? mPlayer;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var box in arAttBox)
            box.mParent = this;
    }

    public void DoStart() => Register(mPlayer);

    public void DoRelease() => Release();

    /// <summary>Does nothing: the time line of the act switches the boxes.</summary>
    public void DoUpdate(float dt) { }

    protected override void Begin(PlayerAttackBox box, PlayerActAttackBoxConf conf)
    {
        Vector3 min = conf.mBox.v3Inf;
        Vector3 max = conf.mBox.v3Sup;
        if (mPlayer?.mUstateMgr is { } ustates)
        {
            min += ustates.mUstateAttr.vAttackBoxExtendsMinAdd;
            max += ustates.mUstateAttr.vAttackBoxExtendsMaxAdd;
        }
        box.DoStartWithBoundSize(conf, mPlayer?.GetFace() ?? 0, min, max);
        if (mPlayer?.mBattleSkills is { } skills)
            box.mPlayerSkill = skills.mLastSkill;
    }
}
