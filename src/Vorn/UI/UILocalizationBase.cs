namespace Vorn;

/// <summary>Texts that a translation may replace.</summary>
public interface UILocalizationBase
{
    string TranslationGetOriginal();
    void TranslationSetOriginal(string s);
    string TranslationGetOuput();
    void TranslationSetOutput(string s);
}
