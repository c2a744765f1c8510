namespace Vorn;

/// <summary>Something that a canvas draws.</summary>
public abstract class Graphic : Component
{
    Color color = Color.White;
    Material? material;
    UiRect? rect;

    [Data]
    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;

            color = value;
            SetDirty();
        }
    }

    /// <summary>Null draws the picture as it is, tinted by the colour.</summary>
    [Data]
    public Material? Material
    {
        get => material;
        set
        {
            if (material == value)
                return;

            material = value;
            SetDirty();
        }
    }

    [Data]
    public bool TakesPointer { get; set; } = true;

    /// <summary>The node's rectangle; one of 100 × 100 is added where none was authored.</summary>
    public UiRect Rect
    {
        get
        {
            if (rect.IsAlive())
                return rect;

            rect = Node.Get<UiRect>();
            if (rect is null)
            {
                rect = Node.Add<UiRect>();
                rect.SizeOffset = new(100);
            }
            return rect;
        }
    }

    /// <summary>Null is plain white.</summary>
    public virtual Texture? MainTexture => null;

    /// <summary>Has <see cref="Fill"/> called again before the graphic is next drawn.</summary>
    public void SetDirty() => IsStale = true;

    /// <summary>
    /// Adds the graphic's triangles to the mesh, which is empty. Not called every frame: see <see cref="SetDirty"/>.
    /// </summary>
    protected internal virtual void Fill(UiMesh mesh) { }

    internal UiMesh Mesh { get; private set; } = Empty;
    static readonly UiMesh Empty = new();
    internal bool IsStale { get; private set; } = true;

    /// <summary>Called when the rectangle may have another size or pivot.</summary>
    internal virtual void Resized() => SetDirty();

    internal void Refill()
    {
        IsStale = false;
        if (Mesh == Empty)
            Mesh = new();
        Mesh.Clear();
        try
        {
            Fill(Mesh);
        }
        catch (Exception e)
        {
            Mesh.Clear();
            Report.Failure(e, this);
        }
    }

    /// <summary>The most points and indices of the mesh's first part so far: the canvas keeps room for them.</summary>
    internal (int Points, int Indices) Room;

    /// <summary>
    /// For a graphic that is drawn for a certain size in pixels, such as text: how many pixels a unit has on the
    /// screen. The canvas sets it. Null for other graphics.
    /// </summary>
    internal virtual float? Sharpness
    {
        get => null;
        set { }
    }

    internal override void GetReady() => _ = Rect;

    internal override void Join() => Engine.Current?.Canvases.TreeChanged(Node);

    internal override void Leave() => Engine.Current?.Canvases.TreeChanged(Node);
}
