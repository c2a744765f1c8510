namespace Orvel;

public partial class UIBattleDropItemIconPanel : Component
{
    public UIList? uilstItem;
    public float fItemStayTimeSpan = 2f;
    public Curve? cvItemStayAlpha;
    public Curve? cvItemStayY;
    public float fItemSpawnInterval = 0.8f;
    public int nMaxNodeCount = 2;
    public float fLastSpawnEllaps = 999f;
}
