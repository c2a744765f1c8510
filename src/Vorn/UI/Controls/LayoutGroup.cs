namespace Vorn;

public enum LayoutKind { Row, Column, Grid }

/// <summary>Places its active children in a row, a column or a grid.</summary>
public sealed class LayoutGroup : Component
{
    [Data] public LayoutKind Kind { get; set; }
    [Data] public Vector2 Cell { get; set; }
    [Data] public Vector2 Gap { get; set; }
    /// <summary>Left, bottom, right, top.</summary>
    [Data] public Vector4 Padding { get; set; }
    /// <summary>Children in a grid row; 0 takes as many as fit.</summary>
    [Data] public int Columns { get; set; }
    /// <summary>Makes the own rectangle as large as its content.</summary>
    [Data] public bool FitRect { get; set; }
    [Data] public Align Align { get; set; }
    public void Rebuild() { }
}
