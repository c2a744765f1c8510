namespace Vorn;

/// <summary>A texture, or a part of one, over the whole rectangle.</summary>
public class RawImage : Graphic
{
    string textureName = "";
    Texture? texture;
    Rect uv = new(0, 0, 1, 1);

    /// <summary>Resolved through <see cref="UiResources"/> when the component is created or the name is set.</summary>
    [Data]
    public string TextureName
    {
        get => textureName;
        set
        {
            textureName = value ?? "";
            if (IsReady)
                Resolve();
            else
                Texture = null;
        }
    }

    [Data]
    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture == value)
                return;

            texture = value;
            SetDirty();
        }
    }

    /// <summary>The part of the texture that is shown, from 0 to 1.</summary>
    [Data]
    public Rect Uv
    {
        get => uv;
        set
        {
            if (uv == value)
                return;

            uv = value;
            SetDirty();
        }
    }
    public override Texture? MainTexture => texture;

    protected internal override void Fill(UiMesh mesh) => mesh.Quad(Rect.Rect, uv, Color);

    internal override void GetReady()
    {
        base.GetReady();
        if (texture is null)
            Resolve();
    }

    void Resolve() => Texture = textureName == "" ? null : UiResources.Current?.InstanceGetTexture(textureName);
}
