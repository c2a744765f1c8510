namespace Orvel;

/// <summary>
/// Tells the scene's objects what happens around them: a fall, a bounce off a wall, a shake, a moment of an act.
/// </summary>
public sealed class EffectEventBroadcastMgr(GameMode? owner)
{
    public readonly GameMode? mOwner = owner;
    readonly List<IEffectEventBroadcastReciever> lstRecv = [];

    /// <summary>
    /// What a broadcast walks, since receivers switch each other on and off; made anew after a change.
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
        foreach (var receiver in walked ??= [.. lstRecv])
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
