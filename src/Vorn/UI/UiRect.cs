namespace Vorn;

/// <summary>A rectangle anchored to the one above it.</summary>
public sealed class UiRect : Component
{
    [Data] public Vector2 AnchorMin { get; set; } = new(0.5f);
    [Data] public Vector2 AnchorMax { get; set; } = new(0.5f);
    [Data] public Vector2 Pivot { get; set; } = new(0.5f);
    [Data] public Vector2 Anchored { get; set; }
    [Data] public Vector2 SizeOffset { get; set; }
    /// <summary>In own space.</summary>
    public Rect Rect => default;
    public void Corners(Vector3[] world) { }
    /// <summary>Axis 0 is the width; anchors stay.</summary>
    public void SetSize(int axis, float size) { }
}
