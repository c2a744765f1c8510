namespace Orvel;

/// <summary>The live attack boxes of one character, used again and again.</summary>
public sealed class PlayerAttackBoxMgr : Component
{
    public PlayerObj? mPlayer;
    public PlayerAttackBox[] arAttBox = [];
    /// <summary>What SetCurAttackBox works on.</summary>
    PlayerActAttackBoxConf?[] arConfCache = [];

    protected override void OnCreated()
    {
        arAttBox = new PlayerAttackBox[ClientSettings.nMaxAttackBoxPerPlayer];
        arConfCache = new PlayerActAttackBoxConf?[arAttBox.Length];
        for (int i = 0; i < arAttBox.Length; i++)
        {
            arAttBox[i] = Node.Add<PlayerAttackBox>();
            arAttBox[i].mParent = this;
        }
    }

    public void DoStart()
    {
        foreach (var box in arAttBox) box.DoInit(new() { bIsActiveCollider = true, sTag = "", compOwner = mPlayer });
    }

    public void DoRelease()
    {
        foreach (var box in arAttBox) box.Release();
        arAttBox = [];
    }

    /// <summary>Boxes change with the acts only.</summary>
    public void DoUpdate(float dt) { }

    /// <summary>Each record that is due keeps its box, or gets a free one if there is any; the boxes of all others go out.</summary>
    public void SetCurAttackBox(PlayerActAttackBoxConf?[]? arConf, int nCount)
    {
        if (mPlayer == null || arConf == null) return;
        var waiting = arConfCache.AsSpan();
        waiting.Clear();
        arConf.AsSpan(0, Math.Min(nCount, waiting.Length)).CopyTo(waiting);

        foreach (var box in arAttBox)
        {
            if (!box.bEnableCol) continue;
            int at = waiting.IndexOf(box.mConf);
            if (at < 0) box.SetEnabled(false);
            else waiting[at] = null;
        }
        foreach (var conf in waiting)
            if (conf != null && Array.Find(arAttBox, static box => !box.bEnableCol) is { } free) _Start(free, conf, mPlayer);
    }

    static void _Start(PlayerAttackBox box, PlayerActAttackBoxConf conf, PlayerObj owner)
    {
        Vector3 min = conf.mBox.v3Inf, max = conf.mBox.v3Sup;
        if (owner.mUstateMgr is { } ustates)
        {
            min += ustates.mUstateAttr.vAttackBoxExtendsMinAdd;
            max += ustates.mUstateAttr.vAttackBoxExtendsMaxAdd;
        }
        box.DoStartWithBoundSize(conf, owner.GetFace(), min, max);
        if (owner.mBattleSkills is { } skills) box.mPlayerSkill = skills.mLastSkill;
        box.SetEnabled(true);
    }
}
