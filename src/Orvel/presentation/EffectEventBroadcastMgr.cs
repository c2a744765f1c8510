namespace Orvel;

public partial class EffectEventBroadcastMgr
{
    public GameMode? mOwner;
    public List<IEffectEventBroadcastReciever> lstRecv = [];
}
