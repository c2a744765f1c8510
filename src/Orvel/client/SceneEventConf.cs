/*
 * Holds the list of configured scene events, empty at first.
 */
namespace Orvel;

public partial class SceneEventConf : Singleton<SceneEventConf>
{
    public List<SceneEventConfItem> events = [];
}
