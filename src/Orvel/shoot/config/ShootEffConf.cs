namespace Orvel;

/// <summary>An effect that a projectile shows or leaves behind.</summary>
public struct ShootEffConf
{
    /// <summary>Empty for none.</summary>
    public string? sFile;

    /// <summary>Only its z counts: so far ahead on the projectile's way.</summary>
    public Vector3 vOffset;
    public eShootDirType eDirType;
    public bool bFaceFront;
    public float fScale;
}
