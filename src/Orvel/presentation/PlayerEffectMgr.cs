namespace Orvel;

public partial class PlayerEffectMgr : Component
{
    public PlayerObj? mPlayer;
    public List<EfObj> lstEffObj = [];
    public int nAutoSetRenderQueue;
    public bool bNeedAutoSetLayer;
}
