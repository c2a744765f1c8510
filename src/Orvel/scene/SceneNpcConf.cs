namespace Orvel;

public partial class SceneNpcConf : Singleton<SceneNpcConf>
{
    public List<SceneNpcConfItem> lstConf = [];
}
