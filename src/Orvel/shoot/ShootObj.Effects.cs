namespace Orvel;

public sealed partial class ShootObj
{
    /// <summary>
    /// Shows an effect at the position, turned like the projectile. It does not move with the projectile.
    /// </summary>
    public Node? EmitEffect(string? sName, Vector3 pos)
    {
        if (string.IsNullOrEmpty(sName) || Battle?.SpawnPubEffect_Sync(sName, pos, 0, 0) is not { } effect)
            return null;

        effect.Rotation = Node.Rotation;
        return effect;
    }

    public void OnUpdateVisual(float dt)
    {
        if (!bWaitDestroy)
            _UpdateFlyEffect(dt * GetTimeScale());
    }

    void _UpdateFlyEffect(float time)
    {
        float frame = Clock.Delta;
        if (frame <= 0.0001f)
            return;

        for (int i = 0; i < lstGoFlyEff.Count; i++)
            if (lstGoFlyEff[i] is var effect && effect.IsAlive() && effect.IsLive)
                effect.EffectUpdateManual(frame, Math.Clamp(time / frame, 0, 1));
    }

    public EfObj? GetFlyEffectByName(string sName)
    {
        for (int i = 0; i < lstGoFlyEff.Count; i++)
            if (lstGoFlyEff[i] is var effect && effect.IsAlive() && effect.Node.Name == sName)
                return effect;
        return null;
    }

    /// <summary>
    /// Replaces the effects that fly with the projectile by those of a new state. An effect goes on if the new state
    /// has one of the same name, unless <paramref name="restart"/> is set.
    /// </summary>
    void _ChangeFlyEffect(ShootStateConf state, bool restart)
    {
        bool first = true;
        bool second = true;
        for (int i = lstGoFlyEff.Count - 1; i >= 0; i--)
        {
            var effect = lstGoFlyEff[i];
            if (!restart)
            {
                if (!effect.IsAlive() || !effect.Node.Active)
                    continue;

                if (effect._GameObjectNameCached == state.eff.sFile)
                {
                    first = false;
                    continue;
                }
                if (effect._GameObjectNameCached == state.eff2.sFile)
                {
                    second = false;
                    continue;
                }
            }
            lstGoFlyEff.RemoveAt(i);
            BattlePubEffectContainer.TakeBack(effect);
        }
        if (first)
            _SpawnOneFlyEffect(state.eff);
        if (second)
            _SpawnOneFlyEffect(state.eff2);
    }

    void _SpawnOneFlyEffect(in ShootEffConf conf)
    {
        if (string.IsNullOrEmpty(conf.sFile))
            return;

        string name = Owner?.mReplaceMgr.TransEffectByName(conf.sFile) ?? conf.sFile;
        if (BattlePubEffectContainer.Lend(name, Node) is not { } effect)
            return;

        effect.vOriScale *= conf.fScale;
        effect.SetScale(1);
        effect.mcbGetTimeScale = timeScale;
        effect.EffectStart();
        lstGoFlyEff.Add(effect);
    }
}
