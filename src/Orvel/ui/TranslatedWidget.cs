namespace Orvel;

/// <summary>A widget with format strings that can be translated.</summary>
public abstract class TranslatedWidget : Component, UILocalizationBase
{
    public string mTextBeforeTranslation = "";

    /// <summary>The format strings. Their translations are assigned in the same order.</summary>
    protected abstract string[] Formats { get; set; }

    /// <summary>Whether a translation may leave one of several formats empty.</summary>
    protected virtual bool AllowsEmptyFormats => false;

    public string TranslationGetOriginal() => mTextBeforeTranslation;

    public void TranslationSetOriginal(string s) => mTextBeforeTranslation = s;

    public virtual string TranslationGetOuput() => FormatList.Join(Formats);

    public virtual void TranslationSetOutput(string s) =>
        Formats = FormatList.Split(s, Formats.Length, AllowsEmptyFormats);
}
