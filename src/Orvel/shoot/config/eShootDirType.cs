namespace Orvel;

/// <summary>Which way an effect or a box of a projectile is meant to face; nothing reads it yet.</summary>
public enum eShootDirType
{
    start_face,
    speed,
    speed_face,
}
