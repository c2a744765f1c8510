/*
 * Caches one face picture per model file name, so players with the same model share it. On a miss,
 * the scene's FaceTextureRenderer draws the player into its render target. The pixels are then
 * copied into a texture that the cache keeps and destroys on replacement or Clear.
 */
namespace Orvel;

/// <summary>Pictures of characters' faces, taken once for each model.</summary>
public sealed class FaceTextureMgr : Singleton<FaceTextureMgr>
{
    public readonly Dictionary<string, Texture> mapTex = [];

    public Texture? GetFacePicForPlayer(Player? pl)
    {
        if (pl?.GetRoleModelFileName() is not { Length: > 0 } name)
            return null;
        if (Find(name) is { } known)
            return known;
        if (Scenes.Find("FaceTextureRenderer")?.Get<FaceTextureRenderer>() is not { } renderer)
            return null;
        if (!renderer.DoRenderFace(pl) || renderer.tex is not { } target)
            return null;

        // The next face is drawn over the same target, so each picture needs its own pixels, four
        // bytes each.
        var picture = new Texture(target.Width, target.Height, new byte[target.Width * target.Height * 4])
        {
            Name = name,
        };
        Draw.Read(target, picture);
        picture.Upload();
        Add(name, picture);
        return picture;
    }

    public Texture? Find(string sName) => mapTex.TryGetValue(sName, out var known) && known.IsAlive() ? known : null;

    /// <summary>An older picture of that name is destroyed.</summary>
    public void Add(string sName, Texture tex)
    {
        // Adding the same texture again must not destroy it.
        if (mapTex.TryGetValue(sName, out var old) && old != tex)
            Engine.Destroy(old);
        mapTex[sName] = tex;
    }

    public void Clear()
    {
        foreach (var texture in mapTex.Values)
            Engine.Destroy(texture);
        mapTex.Clear();
    }
}
