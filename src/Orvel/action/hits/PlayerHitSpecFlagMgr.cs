/*
 * Tells listeners, registered from C# or from Lua, about special hits. NotifyHitOther picks one
 * flag out of a finished hit record and passes it to OnHitSpecFlagTrigger, which can also be
 * called directly. The character that listeners receive is the owner's mCurPlayer at that moment,
 * not the hit's plAttacker.
 */
namespace Orvel;

/// <summary>Notifies listeners when a user's heroes land a special hit, see <see cref="eHitResultSpecFlag"/>.</summary>
public sealed class PlayerHitSpecFlagMgr(BattleUser owner)
{
    public interface Listener
    {
        void OnHitSpecFlagTrigger(PlayerObj? pl, int flag, int overlap);
    }

    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnHitSpecFlagTrigger(PlayerObj? pl, int flag, int overlap) =>
            NotifyLua("OnHitSpecFlagTrigger", ScriptUtils.GetParams3(pl, flag, overlap));
    }

    readonly ListenerList<Listener> lstListener = new();
    public readonly BattleUser mOwner = owner;

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    /// <summary>
    /// Takes the same pair as AddLuaListener, because the LuaListener made there is not handed back
    /// to the caller.
    /// </summary>
    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public void RemoveAllListener() => lstListener.Clear();

    /// <summary>Notifies the listeners of the hit's special flag. If it has several, only the lowest counts.</summary>
    public void NotifyHitOther(PlayerHitResult result)
    {
        // A hit without a HitPro does not match this pattern, so its flags are still reported.
        if (result.HitPro is { bIgnoreHitSpecFlag: true })
            return;

        // Starts at 1, so flag 0 is never reported.
        for (int flag = 1; flag < (int)eHitResultSpecFlag.count; flag++)
        {
            if (!GameUtils.TestBit(result.nSpecFlag, flag))
                continue;

            OnHitSpecFlagTrigger(flag, 0);
            return;
        }
    }

    /// <summary>
    /// mCurPlayer is read once, before the first listener is told, so all of them get the same
    /// character.
    /// </summary>
    public void OnHitSpecFlagTrigger(int nFlagType, int overlap) =>
        lstListener.Tell(
            (mOwner.mCurPlayer, nFlagType, overlap),
            static (listener, what) => listener.OnHitSpecFlagTrigger(what.mCurPlayer, what.nFlagType, what.overlap)
        );
}
