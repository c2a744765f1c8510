namespace Orvel;

// The player's settings for the buttons and the joystick: positions, size and opacity.
public partial class UIBattle
{
    const string StoredInputSettings = "InputSettings";

    public static FunctionParamSet GetInputSettingsDefault()
    {
        var settings = new FunctionParamSet();
        settings.Set("alpha", 1);
        settings.Set("scale", UIBattleSkill.DefaultScale);
        return settings;
    }

    public static FunctionParamSet GetInputSettingsFromPrefs() => new(Settings.Get(StoredInputSettings));

    public static void SaveInputSettingsToPrefs(FunctionParamSet inpset) =>
        Settings.Set(StoredInputSettings, inpset.ToString());
}
