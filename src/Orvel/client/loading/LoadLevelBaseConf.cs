namespace Orvel;

/// <summary>What the loading screen shows for a scene.</summary>
public sealed class LoadLevelBaseConf
{
    public int idx;
    public string bgPath = "", name = "", englishName = "", content = "", signature = "";
}
