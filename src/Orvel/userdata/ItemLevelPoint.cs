namespace Orvel;

public partial class ItemLevelPoint : Singleton<ItemLevelPoint>
{
    public Config.LPLevel? m_LevelPoint;
}
