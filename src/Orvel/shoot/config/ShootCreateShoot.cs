namespace Orvel;

/// <summary>A projectile that another one sets free.</summary>
public struct ShootCreateShoot
{
    public const int OwnAxes = 0;
    public const int SceneAxes = 1;

    public int nID;
    public Vector3 vOffset;

    /// <summary>In whose axes the offset is; anything else: ahead on the way.</summary>
    public int nOffsetType;

    /// <summary>In the axes of the one that makes it.</summary>
    public Vector3 vLookAt;
}
