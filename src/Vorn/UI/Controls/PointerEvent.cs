namespace Vorn;

/// <summary>What a pointer does. Do not keep the object: it is reused.</summary>
public sealed class PointerEvent
{
    /// <summary>0 for the left mouse button, 1 and above for fingers, negative for a click that code makes.</summary>
    public int Id;

    /// <summary>Measured from the lower left, in units of 1/1080 of the picture's height.</summary>
    public Vector2 Position;

    /// <summary>The movement since the last frame, in the units of <see cref="Position"/>.</summary>
    public Vector2 Delta;

    /// <summary>The topmost node under the pointer that takes pointers. Null if there is none.</summary>
    public Node? Hit;
    public Vector3 HitWorld;
}
