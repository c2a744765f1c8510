namespace Orvel;

/// <summary>What the loading screen shows for a scene.</summary>
public sealed class LoadLevelBaseConf
{
    public int idx;
    public string bgPath = "";
    public string name = "";
    public string englishName = "";
    public string content = "";
    public string signature = "";
}
