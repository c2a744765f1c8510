/*
 * One row of loading-screen texts, which SceneLoadLevelConf finds by comparing idx with a scene's
 * index.
 */
namespace Orvel;

public partial class LoadLevelBaseConf
{
    public int idx;
    public string bgPath = "";
    public string name = "";
    public string englishName = "";
    public string content = "";
    public string signature = "";
}
