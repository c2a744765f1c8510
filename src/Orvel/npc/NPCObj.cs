namespace Orvel;

/// <summary>An NPC in the scene.</summary>
public sealed class NPCObj : NPCObjBase
{
    /// <summary>Hit boxes for the parts of a large body.</summary>
    readonly List<GameColliderBox> lstAdditionalCol = [];

    /// <summary>NPCs whose idx differs only in the last digit share their acts and clips.</summary>
    public override int AnimationGroup => cls / 10;

    /// <summary>With empty hands, an NPC has its own acts, not those of an unarmed hero.</summary>
    protected override int BareHandClass => GetRole()?.RoleCls ?? base.BareHandClass;

    public override SkillItem? GetCurSkill() => null;

    public override string GetName() => Row?.name ?? "";

    public override string GetBehitAudioEvent() => Row?.behit_audio_event ?? "";

    public override void OnPlayerBuildComplete()
    {
        base.OnPlayerBuildComplete();
        _InitAdditionalHitBox();
    }

    public override void _InitStateMgr(int st)
    {
        base._InitStateMgr(st);
        if (mStateMgr != null)
            mStateMgr.arStateList[(int)ePlayerState.move] = new PlayerState_NPCMove(mStateMgr);
    }

    void _InitAdditionalHitBox()
    {
        if (!mModel.IsAlive())
            return;

        var parts = new List<PlayerAdditionalHitBox>();
        mModel.Node.AllBelow(parts);
        foreach (var part in parts)
        {
            var box = Node.Add<GameColliderBox>();
            box.DoInit(new() { sTag = "", compOwner = part });
            box.SetEnabled(true);
            box.SetBounds(-part.fExtentX, -part.fExtentY, -part.fExtentZ, part.fExtentX, part.fExtentY, part.fExtentZ);
            lstAdditionalCol.Add(box);
        }
    }

    /// <summary>
    /// Turns the hit box of the body on or off; if a name is given, the hit boxes of the parts with that name.
    /// </summary>
    public override void SetHitBoxEnable(string name, bool bEnable)
    {
        if (string.IsNullOrEmpty(name))
        {
            if (mHitBox.IsAlive())
                mHitBox.SetEnabled(bEnable);
            return;
        }
        foreach (var box in lstAdditionalCol)
            if (box.IsAlive() && box.mParams.compOwner is { } part && part.IsAlive() && part.Node.Name == name)
                box.SetEnabled(bEnable);
    }

    public override void NotifyBeHit(PlayerHitResult hit_result)
    {
        base.NotifyBeHit(hit_result);
        if (mDieEff.IsAlive())
            mDieEff.OnBeHit();
    }

    public override void ReleaseSub()
    {
        base.ReleaseSub();
        foreach (var box in lstAdditionalCol)
            box.Release();
        lstAdditionalCol.Clear();
    }
}
