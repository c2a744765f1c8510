namespace Orvel;

/// <summary>A projectile that another one makes.</summary>
public struct ShootCreateShoot
{
    public const int OwnAxes = 0;
    public const int SceneAxes = 1;

    public int nID;
    public Vector3 vOffset;

    /// <summary>
    /// <see cref="OwnAxes"/> or <see cref="SceneAxes"/>. With any other value only the z of the offset counts, ahead in
    /// the direction of flight.
    /// </summary>
    public int nOffsetType;

    /// <summary>The direction of the new projectile, in the axes of the one that makes it.</summary>
    public Vector3 vLookAt;
}
