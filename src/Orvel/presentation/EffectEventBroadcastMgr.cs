/*
 * Keeps the receivers of effect events for one game mode, which the constructor takes and which
 * may be null.
 */
namespace Orvel;

public partial class EffectEventBroadcastMgr
{
    public EffectEventBroadcastMgr(GameMode? owner) => mOwner = owner;

    public GameMode? mOwner;
    public List<IEffectEventBroadcastReciever> lstRecv = [];

    public void TriggerEffEventBroadCast(string ev, Vector3 pos, Vector3 dir, object? arg) { }
}
