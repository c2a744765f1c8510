namespace Orvel;

/// <summary>A label that shows the translation of its text. Reading it gives the text that was set.</summary>
public class UITextLocalize : Label
{
    protected override string Translate(string text) => DirectTranslationMgr.Find(text);
}
