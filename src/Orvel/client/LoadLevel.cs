namespace Orvel;

/// <summary>The loading scene: it loads what the mode needs, then goes on to the scene that the mode wants.</summary>
public sealed class LoadLevel : Component
{
    /// <summary>The engine scene to go on to.</summary>
    public static string sLevelName = "";
    /// <summary>Set while the loading scene lives.</summary>
    public static LoadLevel? Cur { get; private set; }

    UILoadLevel? uiLL;
    LoadLevel_Intern? mLLData;

    static LoadLevel() => StaticState.Register(() => (sLevelName, Cur) = ("", null));

    public static void LoadVornScene(string name) => Scenes.Load(name);
    public void OnSureToEnter() { }
    public void OnLoadComplete() { }
}
