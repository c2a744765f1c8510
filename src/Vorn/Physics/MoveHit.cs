namespace Vorn;

/// <summary>What a mover ran into.</summary>
public struct MoveHit
{
    public Solid Solid;
    public Body? Body;
    public Vector3 Point;
    public Vector3 Normal;
}
