namespace Vorn;

/// <summary>What a pointer does. The record is used again: nobody keeps it.</summary>
public sealed class PointerEvent
{
    /// <summary>0 is the left mouse button, fingers follow.</summary>
    public int Id;

    /// <summary>In units of 1/1080 of the window height.</summary>
    public Vector2 Position;

    /// <summary>The way since the last frame, in the same units.</summary>
    public Vector2 Delta;

    /// <summary>The topmost thing under the pointer; null beside all.</summary>
    public Node? Hit;
    public Vector3 HitWorld;
}
