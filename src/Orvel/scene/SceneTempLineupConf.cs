namespace Orvel;

public partial class SceneTempLineupConf
{
    public static SceneTempLineupConf? m_Instance;
    public List<TempLineupBaseConf> m_TempLineupBaseConf = [];
}
