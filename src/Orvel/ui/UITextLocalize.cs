namespace Orvel;

/// <summary>
/// A label that shows the translation of its text. <see cref="Label.Text"/> itself stays as it was set.
/// </summary>
public class UITextLocalize : Label
{
    /// <summary>
    /// Whether a text that is too long is drawn smaller. In the original language it is not, as the boxes were made for
    /// its texts.
    /// </summary>
    protected override bool MayShrink => LanguageDefs.sLanguageName != null;

    protected override string Translate(string text) => DirectTranslationMgr.Find(text);
}
