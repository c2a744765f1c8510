/*
 * Serves lookups by name from the shared font, atlas and texture stores once CreateInstance has
 * made it Current, and swaps a widget's format strings for their translations.
 */
namespace Orvel;

/// <summary>
/// Finds the fonts, atlases and textures that templates name, and translates the format strings of widgets.
/// </summary>
public sealed class UIResLoader : UiResources
{
    public static void CreateInstance() => Current = new UIResLoader();

    public override Font? InstanceGetFont(string name) => UIUtils.GetFont(name);

    public override Atlas? InstanceGetAtlas(string name) => AtlasCache.Instance.GetAtlas(name);

    public override Texture? InstanceGetTexture(string name) => TextureMgr.Instance.GetShared(name);

    public override void Translate(UILocalizationBase widget)
    {
        string formats = widget.TranslationGetOuput();
        // Each format is looked up separately and keeps its place. A translation that itself
        // contains the separator changes the number of texts.
        string translated = FormatList.Join([.. formats.Split(FormatList.Separator).Select(DirectTranslationMgr.Find)]);
        if (translated == formats)
            return;

        try
        {
            // Runs first because it may throw; the original is then not recorded.
            widget.TranslationSetOutput(translated);
            widget.TranslationSetOriginal(formats);
        }
        catch (ArgumentException)
        {
            LogMgr.LogOnce(
                LogMgr.LOG_DEVELOPER,
                $"\"{formats}\" stays: its translation \"{translated}\" has another number of texts"
            );
        }
    }
}
