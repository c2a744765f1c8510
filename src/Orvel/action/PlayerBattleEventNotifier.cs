/*
 * Passes each hit result to the registered listeners, through OnHit for hits dealt and OnBeHit for
 * hits taken. C# listeners join lstListener directly; a script joins as a LuaListener, which
 * forwards both calls to Lua by method name.
 */
namespace Orvel;

/// <summary>Notifies listeners of the hits that a character deals and takes.</summary>
public sealed class PlayerBattleEventNotifier
{
    public interface Listener
    {
        void OnHit(PlayerHitResult result);
        void OnBeHit(PlayerHitResult result);
    }

    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnHit(PlayerHitResult result) => NotifyLua("OnHit", ScriptUtils.GetParams1(result));

        public void OnBeHit(PlayerHitResult result) => NotifyLua("OnBeHit", ScriptUtils.GetParams1(result));
    }

    readonly ListenerList<Listener> lstListener = new();

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    /// <summary>
    /// Scripts never receive the LuaListener that wraps them, so they are removed by the pair of
    /// objects they were added with.
    /// </summary>
    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public void RemoveAllListener() => lstListener.Clear();

    public void NotifyHit(PlayerHitResult result) =>
        lstListener.Tell(result, static (listener, hit) => listener.OnHit(hit));

    public void NotifyBeHit(PlayerHitResult result) =>
        lstListener.Tell(result, static (listener, hit) => listener.OnBeHit(hit));
}
