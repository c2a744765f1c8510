/*
 * Describes an effect to show; in a default value fScale is 0, not 1.
 */
namespace Orvel;

public partial struct ShootEffConf
{
    public string? sFile;
    public Vector3 vOffset;
    public eShootDirType eDirType;
    public bool bFaceFront;
    public float fScale;
}
