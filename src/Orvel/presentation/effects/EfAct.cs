namespace Orvel;

/// <summary>An effect of a character's act, placed at a point of the model.</summary>
public sealed class EfAct : EfObj
{
    /// <summary>What ends the effect before its time.</summary>
    internal enum Interruption
    {
        Nothing,
        EndOfAct,
        HitOutOfAct,
    }

    public eUpdatePositionMode ePositionMode = eUpdatePositionMode.keep_follow;
    public eUpdateRotationMode eRotationMode;

    /// <summary>One of <see cref="Interruption"/>.</summary>
    public int nInteruptByHit;

    [NotData]
    public ModelTagPoint? tagBind;

    [NotData]
    public Vector3 vOffsetFromConf;

    [NotData]
    public Vector3 vScaleFromConf = Vector3.One;

    [NotData]
    public Vector3 vStartGlobalPos;

    [NotData]
    public Quaternion qStartGlobalRot;

    /// <summary>
    /// Whether the effect ends together with its act. <paramref name="byHit"/> says that a hit has interrupted the act.
    /// </summary>
    internal bool EndsWithAct(bool byHit) =>
        (Interruption)nInteruptByHit switch
        {
            Interruption.EndOfAct => true,
            Interruption.HitOutOfAct => byHit,
            _ => false,
        };

    /// <summary>
    /// Whether the effect sets its own position, rotation and scale. True for effects of acts, for those at a
    /// character's feet, and for those with a tag point. Any other effect stays where it is put.
    /// </summary>
    internal bool IsOfAct
    {
        get => field || tagBind != null;
        set;
    }

    bool IsInOwnersSpace =>
        IsOfAct
        && eRotationMode
            is eUpdateRotationMode.def
                or eUpdateRotationMode.pl_face_follow
                or eUpdateRotationMode.fix_global_rot;

    protected override void OnRenewed()
    {
        base.OnRenewed();
        IsOfAct = false;
        tagBind = null;
        vOffsetFromConf = default;
        vScaleFromConf = Vector3.One;
        vStartGlobalPos = default;
        qStartGlobalRot = default;
    }

    protected override void OnFirstStep()
    {
        base.OnFirstStep();
        if (IsFirstUse)
            EffectStart(); // the owner may have set some values only after starting the effect
    }

    public override void EffectStart()
    {
        if (IsInOwnersSpace && tagBind.IsAlive())
            Node.Position = tagBind.Node.Position + vOffsetFromConf;
        else if (IsInOwnersSpace)
            Node.LocalPosition = vOffsetFromConf;
        else if (eRotationMode == eUpdateRotationMode.tag_point_as_parent && tagBind.IsAlive())
        {
            Node.MoveUnder(tagBind.Node, false);
            Node.LocalPosition = default;
            Node.LocalRotation = Quaternion.Identity;
        }
        qStartGlobalRot = Node.Rotation;
        RefreshRotation(); // in the mode tag_point this also moves the effect to its tag point
        vStartGlobalPos = Node.Position;
        if (ePositionMode == eUpdatePositionMode.fixpos_ground)
            GameSceneEnvironment.SnapToGround(ref vStartGlobalPos);
        base.EffectStart();
    }

    public override void SetScale(float fScale)
    {
        base.SetScale(fScale);
        vScaleFromConf = Node.LocalScale; // for the steps, which set the scale again
    }

    public override void _EffectUpdate(float fDeltaRealTime, float fTimeScale)
    {
        base._EffectUpdate(fDeltaRealTime, fTimeScale);
        RefreshRotation();
        HoldPlace(); // also here, since particles are emitted before the late step
    }

    void RefreshRotation()
    {
        if (bIsPlayingInEditorScene)
            return;

        if (eRotationMode == eUpdateRotationMode.tag_point)
            BindToTagPoint(tagBind);
        if (!IsInOwnersSpace)
            return;

        if (eRotationMode == eUpdateRotationMode.fix_global_rot)
            Node.Rotation = qStartGlobalRot;
        else
            Node.LocalRotation = Quaternion.Identity;
        Node.LocalScale = vScaleFromConf;
    }

    protected override void OnLateStep()
    {
        base.OnLateStep();
        HoldPlace();
    }

    void HoldPlace()
    {
        if (!IsOfAct)
            return;

        switch (ePositionMode)
        {
            case eUpdatePositionMode.fixpos or eUpdatePositionMode.fixpos_ground:
                Node.Position = vStartGlobalPos;
                break;
            case eUpdatePositionMode.keep_follow when tagBind.IsAlive():
                Node.Position = tagBind.Node.Position;
                break;
            case eUpdatePositionMode.keep_follow_lock_y when tagBind.IsAlive():
                Node.Position = tagBind.Node.Position with { Y = vStartGlobalPos.Y };
                break;
        }
    }
}
