namespace Vorn;

/// <summary>
/// A sprite, or a plain colour without one. Draws nothing if there is no sprite although <see cref="SpriteName"/> is
/// set.
/// </summary>
public class Image : Graphic
{
    string spriteName = "";
    Sprite? sprite;
    ImageKind kind;
    FillWay way;
    bool reverse;
    float amount = 1f;

    /// <summary>
    /// Atlas and sprite, joined by "/" or "."; resolved through <see cref="UiResources"/> when the component is created
    /// or the name is set.
    /// </summary>
    [Data]
    public string SpriteName
    {
        get => spriteName;
        set
        {
            spriteName = value ?? "";
            if (IsReady)
                Resolve();
            else
                Sprite = null;
        }
    }

    [Data]
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
                return;

            sprite = value;
            SetDirty();
        }
    }

    [Data]
    public ImageKind Kind
    {
        get => kind;
        set
        {
            if (kind == value)
                return;

            kind = value;
            SetDirty();
        }
    }

    [Data]
    public FillWay Way
    {
        get => way;
        set
        {
            if (way == value)
                return;

            way = value;
            SetDirty();
        }
    }

    /// <summary>Fills from the right, the top or counter-clockwise.</summary>
    [Data]
    public bool Reverse
    {
        get => reverse;
        set
        {
            if (reverse == value)
                return;

            reverse = value;
            SetDirty();
        }
    }

    /// <summary>The shown part of a filled image, from 0 to 1.</summary>
    [Data]
    public float Amount
    {
        get => amount;
        set
        {
            value = value > 0 ? Math.Min(value, 1f) : 0; // NaN becomes 0
            if (amount == value)
                return;

            amount = value;
            if (kind == ImageKind.Filled)
                SetDirty();
        }
    }

    public override Texture? MainTexture => sprite?.Texture;

    public void SetNativeSize()
    {
        if (sprite is null)
            return;

        Rect.SetSize(0, sprite.Pixels.Width / sprite.PixelsPerUnit);
        Rect.SetSize(1, sprite.Pixels.Height / sprite.PixelsPerUnit);
    }

    protected internal override void Fill(UiMesh mesh)
    {
        // A picture that was asked for and is missing must not become a white block.
        if (sprite is null && spriteName != "")
            return;

        var at = Rect.Rect;
        var uv = sprite?.Uv ?? new Rect(0, 0, 1, 1);
        switch (kind)
        {
            case ImageKind.Sliced when sprite is not null && sprite.Border != default:
                ImageShapes.Sliced(mesh, at, sprite, Color);
                break;
            case ImageKind.Tiled when sprite is not null:
                ImageShapes.Tiled(mesh, at, sprite, Color);
                break;
            case ImageKind.Filled when amount < 1f:
                ImageShapes.Filled(mesh, at, uv, Color, way, reverse, amount);
                break;
            default:
                mesh.Quad(at, uv, Color);
                break;
        }
    }

    internal override void GetReady()
    {
        base.GetReady();
        if (sprite is null)
            Resolve();
    }

    void Resolve()
    {
        if (spriteName == "")
        {
            Sprite = null;
            return;
        }
        int cut = spriteName.AsSpan().IndexOfAny('/', '.');
        Sprite =
            cut < 0 ? null : UiResources.Current?.InstanceGetAtlas(spriteName[..cut])?.Get(spriteName[(cut + 1)..]);
        if (sprite is null && UiResources.Current is not null)
            Report.Warning($"{Node.Path}: no sprite {spriteName}");
        SetDirty();
    }
}
