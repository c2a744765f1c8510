namespace Vorn;

public enum ImageKind { Simple, Sliced, Filled }
public enum FillWay { Horizontal, Vertical, Radial }

public class Image : Graphic
{
    [Data] public string SpriteName { get; set; } = "";
    public Sprite? Sprite { get; set; }
    [Data] public ImageKind Kind { get; set; }
    [Data] public FillWay Way { get; set; }
    /// <summary>Fills from the right, the top or counter-clockwise.</summary>
    [Data] public bool Reverse { get; set; }
    [Data] public float Amount { get; set; } = 1f;
    public void SetNativeSize() { }
}

public class RawImage : Graphic
{
    [Data] public string TextureName { get; set; } = "";
    public Texture? Texture { get; set; }
    [Data] public Rect Uv { get; set; } = new(0, 0, 1, 1);
}

/// <summary>Clips what stands below it.</summary>
public sealed class RectMask : Component;
