namespace Orvel;

/// <summary>A label that shows the translation of its text. Reading it gives the text that was set.</summary>
public class UITextLocalize : Label
{
    /// <summary>Only in another language: the boxes were made for the content's own.</summary>
    protected override bool MayShrink => LanguageDefs.sLanguageName != null;

    protected override string Translate(string text) => DirectTranslationMgr.Find(text);
}
