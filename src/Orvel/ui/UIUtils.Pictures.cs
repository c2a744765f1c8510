namespace Orvel;

// Textures, sprites and fonts by name. The methods for images return whether they have set a picture.
public static partial class UIUtils
{
    static readonly Dictionary<string, (string Atlas, string Sprite)?> references = [];

    /// <summary>If there is no such texture, the image becomes inactive, as it would be a white block.</summary>
    public static bool SetTexture(RawImage? pic, string? name)
    {
        if (!pic.IsAlive())
            return false;

        pic.Texture = TextureMgr.Instance.GetShared(name);
        pic.Active = pic.Texture.IsAlive();
        return pic.Active;
    }

    /// <summary>Takes "atlas/sprite" or "atlas.sprite". If there is no such sprite, the image stays as it is.</summary>
    public static bool SetAtlasAndSprite(Image? pic, string? atlassprite)
    {
        if (!pic.IsAlive() || FindSprite(atlassprite) is not { } sprite)
            return false;

        if (pic.Sprite == null)
            pic.Active = true; // without a sprite, it may have been made inactive
        pic.Sprite = sprite;
        return true;
    }

    /// <summary>
    /// Like <see cref="SetAtlasAndSprite"/>, but the image becomes inactive if there is no such sprite.
    /// </summary>
    internal static bool SetSpriteOrNone(Image? pic, string? atlassprite)
    {
        bool found = SetAtlasAndSprite(pic, atlassprite);
        if (!found && pic.IsAlive())
        {
            pic.SpriteName = ""; // else an image that was never active would later load its template's sprite
            pic.Active = false;
        }
        return found;
    }

    static Sprite? FindSprite(string? reference)
    {
        if (string.IsNullOrEmpty(reference))
            return null;

        if (!references.TryGetValue(reference, out var names))
            references[reference] = names = reference.Split('/', '.') is [var atlas, var sprite]
                ? (atlas, sprite)
                : null;
        return names is { } found ? AtlasCache.Instance.GetAtlas(found.Atlas)?.Get(found.Sprite) : null;
    }

    public static bool SetTextureOrSprite(Graphic? graph, string? name) =>
        graph switch
        {
            RawImage raw => SetTexture(raw, name),
            Image image => SetAtlasAndSprite(image, name),
            _ => false,
        };

    /// <summary>
    /// Shows the texture of that name on the raw image or, if there is none, the sprite of that name on the image. At
    /// most one of the two stays active.
    /// </summary>
    public static bool SetTextureOrSpriteAndAutoToggle(RawImage? rim, Image? im, string? res)
    {
        if (!rim.IsAlive())
            return SetSpriteOrNone(im, res);
        if (!im.IsAlive())
            return SetTexture(rim, res);

        bool isTexture = !string.IsNullOrEmpty(res) && SetTexture(rim, res);
        rim.Node.Active = isTexture;
        bool isSprite = !isTexture && SetAtlasAndSprite(im, res);
        im.Node.Active = isSprite;
        return isTexture || isSprite;
    }

    public static bool SetRendererTexture(Renderer? rend, string? name)
    {
        if (!rend.IsAlive() || rend.Own is not { } material)
            return false;

        material.MainTexture = TextureMgr.Instance.GetShared(name);
        return true;
    }

    public static Font? GetFont(string name) =>
        Array.Find(GUIUpdateSettings.LoadSetting()?.arFontOri ?? [], font => font?.Name == name);

    public static void SetFont(Label? lb, string name)
    {
        if (lb.IsAlive())
            lb.Font = GetFont(name);
    }
}
