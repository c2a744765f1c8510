namespace Orvel;

/// <summary>
/// Tells the scene's objects what happens around them: a fall, a bounce off a wall, a shake, a moment of an act.
/// </summary>
public sealed class EffectEventBroadcastMgr(GameMode? owner)
{
    public readonly GameMode? mOwner = owner;
    readonly List<IEffectEventBroadcastReciever> lstRecv = [];

    /// <summary>
    /// A copy of the receivers for a broadcast to walk, since they switch each other on and off; null after a change.
    /// </summary>
    IEffectEventBroadcastReciever[]? walked;

    public void RegRecver(IEffectEventBroadcastReciever recv)
    {
        if (lstRecv.Contains(recv))
            return;

        lstRecv.Add(recv);
        walked = null;
    }

    public void UnRegRecver(IEffectEventBroadcastReciever recv)
    {
        if (lstRecv.Remove(recv))
            walked = null;
    }

    public void TriggerEffEventBroadCast(string ev, Vector3 pos, Vector3 dir, object? arg)
    {
        walked ??= [.. lstRecv];
        foreach (var receiver in walked)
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
