namespace Vorn;

[Flags]
public enum Touch { None = 0, Sides = 1, Above = 2, Below = 4 }

public struct MoveHit
{
    public Solid Solid;
    public Body? Body;
    public Vector3 Point, Normal;
}

/// <summary>Told during a move, once for each solid that the mover ran into.</summary>
public interface IMoveHit { void OnMoveHit(in MoveHit hit); }

/// <summary>Moves an upright capsule against solids; movers do not stop each other.</summary>
public sealed class CapsuleMover : Component
{
    [Data] public float Radius { get; set; } = 0.5f;
    [Data] public float Height { get; set; } = 2f;
    [Data] public float Skin { get; set; } = 0.08f;
    [Data] public float StepHeight { get; set; } = 0.3f;
    [Data] public float MaxSlope { get; set; } = 45f;
    [Data] public Vector3 Center { get; set; }
    public Touch Move(Vector3 by) => Touch.None;
}
