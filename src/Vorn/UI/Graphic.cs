namespace Vorn;

/// <summary>The corners and triangles of one graphic, in own space.</summary>
public sealed class UiMesh
{
    public int Count => 0;
    public void Clear() { }
    public void Add(Vector2 at, Color color, Vector2 uv) { }
    public void Triangle(int a, int b, int c) { }
}

/// <summary>Something that a canvas draws.</summary>
public abstract class Graphic : Component
{
    [Data] public Color Color { get; set; } = Color.White;
    [Data] public Material? Material { get; set; }
    [Data] public bool TakesPointer { get; set; } = true;
    public UiRect Rect => null!;
    public virtual Texture? MainTexture => null;
    public void SetDirty() { }
    /// <summary>Called only after a change.</summary>
    protected internal virtual void Fill(UiMesh mesh) { }
}
