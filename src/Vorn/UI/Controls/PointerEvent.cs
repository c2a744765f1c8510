namespace Vorn;

/// <summary>What a pointer does. Do not keep the object: it is reused.</summary>
public sealed class PointerEvent
{
    /// <summary>0 is the left mouse button, fingers follow.</summary>
    public int Id;

    /// <summary>In units of 1/1080 of the window height.</summary>
    public Vector2 Position;

    /// <summary>The way since the last frame, in the same units.</summary>
    public Vector2 Delta;

    /// <summary>The topmost node under the pointer that takes pointers. Null if there is none.</summary>
    public Node? Hit;
    public Vector3 HitWorld;
}
