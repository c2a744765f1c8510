namespace Orvel;

/// <summary>An effect that a projectile shows or leaves behind.</summary>
public struct ShootEffConf
{
    /// <summary>Empty for none.</summary>
    public string? sFile;

    /// <summary>Only its z counts: the distance ahead, in the direction in which the projectile flies.</summary>
    public Vector3 vOffset;
    public eShootDirType eDirType;

    /// <summary>Read, but without effect.</summary>
    public bool bFaceFront;
    public float fScale;
}
