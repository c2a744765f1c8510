namespace Vorn;

public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Text with nested colour tags.</summary>
public class Label : Graphic
{
    [Data] public virtual string Text { get; set; } = "";
    [Data] public string FontName { get; set; } = "";
    public Font? Font { get; set; }
    [Data] public int Size { get; set; } = 28;
    [Data] public Align Align { get; set; } = Align.Center;
    /// <summary>Makes the rectangle as large as the text.</summary>
    [Data] public bool FitRect { get; set; }
    [Data] public float LineSpacing { get; set; } = 1.2f;
    /// <summary>Breaks lines at the rectangle's width.</summary>
    [Data] public bool Wrap { get; set; } = true;
    [Data] public Color OutlineColor { get; set; } = Color.Clear;
    public Vector2 TextSize => default;
}
