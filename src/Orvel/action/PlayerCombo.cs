namespace Orvel;

/// <summary>
/// Counts a user's hits in a row and their damage, until too much time passes or the user's hero is hurt.
/// </summary>
public sealed class PlayerCombo
{
    public interface Listener
    {
        void OnComboUpdate(int combo, int damage);
    }

    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnComboUpdate(int combo, int damage) =>
            NotifyLua("OnComboUpdate", ScriptUtils.GetParams2(combo, damage));
    }

    readonly ListenerList<Listener> lstListener = new();

    /// <summary>In seconds.</summary>
    public static float fComboClearTime = 3;
    public int nTotalComboDam;
    public int iCombo;
    public float fEllapseSinceLastCombo;

    static PlayerCombo() => StaticState.Register(() => fComboClearTime = 3);

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public void RemoveAllListener() => lstListener.Clear();

    public bool IsDoingCombo() => iCombo > 1;

    public int GetCombo() => iCombo;

    public void ProcPlayerCombo(PlayerHitResult hitres)
    {
        if (hitres.HitPro is { bIgnoreComboAdd: true })
            return;

        iCombo++;
        fEllapseSinceLastCombo = 0;
        AccumulateComboDamage(Num.Round(hitres.fDamage + hitres.fDamageExtra));
        _Tell();
    }

    public void Reset()
    {
        nTotalComboDam = iCombo = 0;
        _Tell();
    }

    void _Tell() =>
        lstListener.Tell(
            (iCombo, nTotalComboDam),
            static (listener, combo) => listener.OnComboUpdate(combo.iCombo, combo.nTotalComboDam)
        );

    /// <summary>
    /// Advances the combo's clock, and ends the combo after <see cref="fComboClearTime"/> without a hit. Only
    /// <see cref="BattleUser"/> calls this. While no character takes part in the battle, the clock stands still.
    /// </summary>
    public void Update(float dt)
    {
        if (iCombo <= 0 || Battle.Cur is not { } battle || !battle.NPCExist())
            return;

        fEllapseSinceLastCombo += dt;
        if (fEllapseSinceLastCombo > fComboClearTime)
            Reset();
    }

    /// <summary>Adds damage to a running combo. Listeners are only notified of it with the next hit.</summary>
    public void AccumulateComboDamage(int nHPDec)
    {
        if (iCombo > 0)
            nTotalComboDam = int.CreateSaturating((long)nTotalComboDam + nHPDec);
    }
}
