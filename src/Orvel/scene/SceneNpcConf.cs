/*
 * Keeps the list of scene NPC entries in a singleton, empty at first.
 */
namespace Orvel;

public partial class SceneNpcConf : Singleton<SceneNpcConf>
{
    public SceneNpcConfItem? GetNPC(int serial) => null;

    public List<SceneNpcConfItem> lstConf = [];
}
