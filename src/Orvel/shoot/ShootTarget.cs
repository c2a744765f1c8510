namespace Orvel;

/// <summary>Where a projectile aims: at something in the scene, or at a place.</summary>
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

    /// <summary>The place, or where it has aimed last.</summary>
    public Vector3 vTargetPos { get; set; }

    /// <summary>Whether a script has named the position. It then counts like a target that is alive.</summary>
    internal bool IsNamed { get; private set; }

    /// <summary>The offset is in the target's own axes.</summary>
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

    /// <summary>A target that is gone still counts, with its last position.</summary>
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
