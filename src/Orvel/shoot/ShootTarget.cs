namespace Orvel;

/// <summary>Where a projectile aims: at something in the scene, or at a fixed position.</summary>
public sealed class ShootTarget
{
    public enum eTargetType
    {
        entity,
        transform,
        fix_pos,
    }

    public eTargetType mType { get; set; }
    public Component? compTarg { get; set; }
    public Vector3 vTargetOffset { get; set; }

    /// <summary>The fixed position, or the one at which the projectile aimed last.</summary>
    public Vector3 vTargetPos { get; set; }

    /// <summary>
    /// Whether a script has named the position. <see cref="IsAlive"/> is then true, although there is no target.
    /// </summary>
    internal bool IsNamed { get; private set; }

    /// <summary>Whether <see cref="vTargetOffset"/> is in the target's own axes.</summary>
    public bool bOffsetToFace { get; set; }
    public bool bGround;
    public Vector3 _vTemp;

    public bool IsAlive => IsNamed || compTarg.IsAlive();

    public void SetTargetByComponentAndOffset(Component? comp, Vector3 vOffset, bool bToFace)
    {
        mType = eTargetType.entity;
        compTarg = comp;
        vTargetOffset = vOffset;
        bOffsetToFace = bToFace;
        IsNamed = false;
    }

    public void SetTargetByGlobalPos(Vector3 pos)
    {
        mType = eTargetType.fix_pos;
        compTarg = null;
        vTargetPos = pos;
        IsNamed = false;
    }

    internal void SetNamedPos(Vector3 pos)
    {
        SetTargetByGlobalPos(pos);
        IsNamed = true;
    }

    public Vector3 GetTargetPos()
    {
        _vTemp = vTargetPos = Aim();
        if (bGround)
            GameSceneEnvironment.SnapToGround(ref _vTemp);
        return _vTemp;
    }

    /// <summary>The position to aim at. For a destroyed target, it is where the target was last.</summary>
    Vector3 Aim()
    {
        if (mType != eTargetType.entity || compTarg == null)
            return vTargetPos;
        if (!bOffsetToFace)
            return compTarg.Node.Position + vTargetOffset;
        return compTarg is GameSceneEntity entity
            ? entity.TransformPoint(vTargetOffset)
            : compTarg.Node.PointToWorld(vTargetOffset);
    }
}
