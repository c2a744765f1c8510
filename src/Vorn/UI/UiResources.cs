namespace Vorn;

/// <summary>
/// Finds fonts, atlases and textures by the names that components have for them. The game derives from it.
/// </summary>
public abstract class UiResources
{
    public static UiResources? Current { get; set; }

    public virtual Font? InstanceGetFont(string name) => null;

    public virtual Atlas? InstanceGetAtlas(string name) => null;

    public virtual Texture? InstanceGetTexture(string name) => null;

    /// <summary>
    /// Translates the texts of a widget. Called just before <see cref="Component.OnCreated"/>, and again when
    /// <see cref="Node.Renew"/> has given the widget its original texts back.
    /// </summary>
    public virtual void Translate(UILocalizationBase widget) { }
}
