namespace Vorn;

/// <summary>Collects the graphics below it into meshes.</summary>
public sealed class Canvas : Component
{
    [Data] public bool OwnOrder { get; set; }
    [Data] public int Order { get; set; }
    [Data] public Camera? Camera { get; set; }
    public static void UpdateAll() { }
}

/// <summary>Makes the root canvas as large as a reference width or height.</summary>
public sealed class CanvasScaler : Component
{
    [Data] public Vector2 Reference { get; set; } = new(1920, 1080);
    [Data] public float MatchHeight { get; set; } = 1f;
}

public sealed class CanvasGroup : Component
{
    [Data] public float Alpha { get; set; } = 1f;
    [Data] public bool TakesPointer { get; set; } = true;
}
