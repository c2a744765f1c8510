namespace Orvel;

public partial class SceneLoadLevelConf
{
    public List<SceneLoadLevelConf.LoadingMsgGroup> lstGroups = [];
    public List<LoadLevelBaseConf> m_LoadLevelBaseConf = [];

    public partial class LoadingMsgGroup
    {
        public int nLevelMin;
        public int nLevelMax;
        public SceneLoadLevelConf.MsgAndWeight[] arMsg = [];
    }

    public partial struct MsgAndWeight
    {
        public string? msg;
        public int weight;
    }
}
