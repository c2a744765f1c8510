namespace Vorn;

/// <summary>A widget with texts that translations can replace.</summary>
public interface UILocalizationBase
{
    string TranslationGetOriginal();
    void TranslationSetOriginal(string s);
    string TranslationGetOuput();
    void TranslationSetOutput(string s);
}
