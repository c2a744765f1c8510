namespace Orvel;

/// <summary>Gives scripts the texts of the chosen language by their number.</summary>
public static class GameLang
{
    public static string GetText(int code) => LanguageManager.GetCodeText(code);
}
