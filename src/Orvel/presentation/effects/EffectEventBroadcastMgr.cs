namespace Orvel;

/// <summary>
/// Notifies the scene's objects of events: a fall, a bounce off a wall, a shake of the camera, a moment of an act.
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
