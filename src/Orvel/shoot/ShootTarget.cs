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

    /// <summary>Also counts when what it aimed at is gone.</summary>
    public Vector3 vTargetPos { get; set; }

    /// <summary>The offset is in the target's own axes.</summary>
    public bool bOffsetToFace { get; set; }
    public bool bGround;
    public Vector3 _vTemp;

    public bool IsAlive => compTarg.IsAlive();

    public void SetTargetByComponentAndOffset(Component? comp, Vector3 vOffset, bool bToFace)
    {
        mType = eTargetType.entity;
        compTarg = comp;
        vTargetOffset = vOffset;
        bOffsetToFace = bToFace;
    }

    public void SetTargetByGlobalPos(Vector3 pos)
    {
        mType = eTargetType.fix_pos;
        compTarg = null;
        vTargetPos = pos;
    }

    public Vector3 GetTargetPos()
    {
        _vTemp = Aim();
        if (bGround)
            GameSceneEnvironment.SnapToGround(ref _vTemp);
        return _vTemp;
    }

    Vector3 Aim()
    {
        if (mType != eTargetType.entity || !compTarg.IsAlive())
            return vTargetPos;
        if (!bOffsetToFace)
            return compTarg.Node.Position + vTargetOffset;
        return compTarg is GameSceneEntity entity
            ? entity.TransformPoint(vTargetOffset)
            : compTarg.Node.PointToWorld(vTargetOffset);
    }
}
