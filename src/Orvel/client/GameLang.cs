namespace Orvel;

/// <summary>Texts of the chosen language by their number, for scripts.</summary>
public static class GameLang
{
    public static string GetText(int code) => LanguageManager.GetCodeText(code);
}
