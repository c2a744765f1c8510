namespace Orvel;

/// <summary>What an effect or a box of a projectile turns with.</summary>
public enum eShootDirType
{
    start_face,
    speed,
    speed_face,
}
