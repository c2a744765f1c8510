namespace Orvel;

/// <summary>
/// Tells the scene's objects what happens around them: a fall, a bounce off a wall, a shake, a moment of an act.
/// </summary>
public sealed class EffectEventBroadcastMgr(GameMode? owner)
{
    public readonly GameMode? mOwner = owner;
    readonly List<IEffectEventBroadcastReciever> lstRecv = [];

    public void RegRecver(IEffectEventBroadcastReciever recv)
    {
        if (!lstRecv.Contains(recv))
            lstRecv.Add(recv);
    }

    public void UnRegRecver(IEffectEventBroadcastReciever recv) => lstRecv.Remove(recv);

    public void TriggerEffEventBroadCast(string ev, Vector3 pos, Vector3 dir, object? arg)
    {
        foreach (var receiver in lstRecv.Walk())
            try
            {
                receiver.OnEventTriggered(ev, pos, dir, arg);
            }
            catch (Exception e)
            {
                LogMgr.LogException(e);
            }
    }
}
