namespace Orvel;

/// <summary>A row of a list that is translated like a <see cref="TranslatedWidget"/>.</summary>
public abstract class TranslatedListItem : UIListItem, UILocalizationBase
{
    public string mTextBeforeTranslation = "";

    /// <summary>The format strings. Their translations are assigned in the same order.</summary>
    protected abstract string[] Formats { get; set; }

    public string TranslationGetOriginal() => mTextBeforeTranslation;

    public void TranslationSetOriginal(string s) => mTextBeforeTranslation = s;

    public string TranslationGetOuput() => FormatList.Join(Formats);

    public void TranslationSetOutput(string s) => Formats = FormatList.Split(s, Formats.Length, allowEmpty: false);
}
