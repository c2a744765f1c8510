namespace Vorn;

/// <summary>Finds fonts, atlases and textures by the names that object trees carry; the game derives from it.</summary>
public abstract class UiResources
{
    public static UiResources? Current { get; set; }

    public virtual Font? InstanceGetFont(string name) => null;

    public virtual Atlas? InstanceGetAtlas(string name) => null;

    public virtual Texture? InstanceGetTexture(string name) => null;

    /// <summary>
    /// Gives a widget its translated formats. Called just before <see cref="Component.OnCreated"/>, and again when the
    /// widget is renewed.
    /// </summary>
    public virtual void Translate(UILocalizationBase widget) { }
}
