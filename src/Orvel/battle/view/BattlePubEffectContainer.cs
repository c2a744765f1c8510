namespace Orvel;

/// <summary>Steps the effects that have no owner, and keeps ended ones to use them again.</summary>
public sealed class BattlePubEffectContainer : Component
{
    readonly List<EfObj> lstEffects = [];
    readonly List<EfObj> lstEffInActive = [];
    readonly CBGetTimeScale timeScale = GetTimeScale;

    /// <summary>The time scale of the current mode.</summary>
    public static float GetTimeScale() => GameContext.mCurGameMode?.mModeTiming.fOverallTimeScale ?? 1;

    public void RefPubEffect(EfObj? efo)
    {
        if (!efo.IsAlive())
            return;

        Move(efo, lstEffInActive, lstEffects);
        efo.mcbGetTimeScale = timeScale;
    }

    public void RefInactivePubEffect(EfObj? efo)
    {
        if (efo.IsAlive())
            Move(efo, lstEffects, lstEffInActive);
    }

    static void Move(EfObj efo, List<EfObj> from, List<EfObj> to)
    {
        from.Remove(efo);
        if (!to.Contains(efo))
            to.Add(efo);
    }

    /// <summary>Called once a frame by a mode. Each further call lets the effects run faster.</summary>
    public void DoUpdate(float time)
    {
        for (int i = lstEffects.Count - 1; i >= 0; i--)
        {
            var efo = lstEffects[i];
            if (!efo.IsAlive())
                lstEffects.RemoveAt(i);
            else if (efo.IsLive)
                efo.EffectUpdateManual(time, GetTimeScale());
            else
                RefInactivePubEffect(efo);
        }
    }

    /// <summary>Makes the running effects of that name end at their next step.</summary>
    public void RemovePubEffectByName(string res)
    {
        foreach (var efo in lstEffects)
            if (efo._GameObjectNameCached == res)
                efo.fTimeEllaps = efo.fLifeSpan;
    }

    public EfObj? FindEfObjByIDGen(int idgen) => lstEffects.Find(efo => efo.nIDGen == idgen);

    /// <summary>
    /// Takes an ended effect of that name out of the container, renewed and still inactive; null if there is none.
    /// </summary>
    public EfObj? RetriveFromInActivePool(string name)
    {
        for (int i = 0; i < lstEffInActive.Count; i++)
        {
            var efo = lstEffInActive[i];
            if (!efo.IsAlive() || efo._GameObjectNameCached != name)
                continue;

            lstEffInActive.RemoveAt(i);
            efo.Node.Renew();
            return efo;
        }
        return null;
    }

    /// <summary>The container of the current battle; null if there is none.</summary>
    static BattlePubEffectContainer? Cur => Battle.Cur?.mPubEffContainer is { } all && all.IsAlive() ? all : null;

    /// <summary>
    /// Lends an effect to an owner that steps it: an ended one if there is one, else a new one. It becomes a child of
    /// the owner, and still has to be scaled and started.
    /// </summary>
    public static EfObj? Lend(string name, Node owner)
    {
        var effect =
            Cur?.RetriveFromInActivePool(name)
            ?? EffectResourceMgr.Instance.SpawnEffect(name, owner.Position, owner.Rotation);
        if (effect == null)
            return null;

        effect.Node.MoveUnder(owner, false);
        effect.Node.LocalPosition = default;
        effect.Node.LocalRotation = Quaternion.Identity;
        effect.mUpdateMode = eTimeUpdateMode.manual;
        return effect;
    }

    /// <summary>Puts a lent effect back, to be used again; without a battle it is destroyed.</summary>
    public static void TakeBack(EfObj? effect)
    {
        if (!effect.IsAlive())
            return;

        if (Cur is not { } all)
        {
            Engine.Destroy(effect.Node);
            return;
        }
        effect.Node.Active = false;
        effect.Node.MoveUnder(null, false);
        all.RefInactivePubEffect(effect);
    }

    public void ForceClear()
    {
        foreach (var efo in lstEffects.Concat(lstEffInActive))
            if (efo.IsAlive())
                Engine.Destroy(efo.Node);
        lstEffects.Clear();
        lstEffInActive.Clear();
    }
}
