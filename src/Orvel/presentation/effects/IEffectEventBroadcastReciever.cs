namespace Orvel;

/// <summary>Hears of named things that happen somewhere in the scene.</summary>
public interface IEffectEventBroadcastReciever
{
    void OnEventTriggered(string sEv, Vector3 pos, Vector3 dir, object? arg);
}
