namespace Orvel;

/// <summary>Is notified of the events of an <see cref="EffectEventBroadcastMgr"/>.</summary>
public interface IEffectEventBroadcastReciever
{
    void OnEventTriggered(string sEv, Vector3 pos, Vector3 dir, object? arg);
}
