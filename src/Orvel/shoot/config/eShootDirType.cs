namespace Orvel;

/// <summary>What an effect or a box of a projectile is meant to turn with; nothing reads it yet.</summary>
public enum eShootDirType
{
    start_face,
    speed,
    speed_face,
}
