namespace Orvel;

public sealed partial class ShootObj
{
    /// <summary>Leaves an effect behind, turned like the projectile.</summary>
    public Node? EmitEffect(string? sName, Vector3 pos)
    {
        if (string.IsNullOrEmpty(sName) || Battle.Cur?.SpawnPubEffect_Sync(sName, pos, 0, 0) is not { } effect) return null;
        effect.Rotation = Node.Rotation;
        return effect;
    }

    public void OnUpdateVisual(float dt)
    {
        if (!bWaitDestroy) _UpdateFlyEffect(dt * GetTimeScale());
    }

    void _UpdateFlyEffect(float time)
    {
        float frame = Clock.Delta;
        if (frame <= 0.0001f) return;
        for (int i = 0; i < lstGoFlyEff.Count; i++)
            if (lstGoFlyEff[i] is var effect && effect.IsAlive() && effect.IsLive) effect.EffectUpdateManual(frame, Math.Clamp(time / frame, 0, 1));
    }

    public EfObj? GetFlyEffectByName(string sName)
    {
        for (int i = 0; i < lstGoFlyEff.Count; i++)
            if (lstGoFlyEff[i] is var effect && effect.IsAlive() && effect.Node.Name == sName) return effect;
        return null;
    }

    /// <summary>What both states show goes on, unless it is to begin anew.</summary>
    void _ChangeFlyEffect(ShootStateConf state, bool restart)
    {
        bool first = true, second = true;
        for (int i = lstGoFlyEff.Count - 1; i >= 0; i--)
        {
            var effect = lstGoFlyEff[i];
            if (!restart)
            {
                if (!effect.IsAlive() || !effect.Node.Active) continue;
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
            _PutAway(effect);
        }
        if (first) _SpawnOneFlyEffect(state.eff);
        if (second) _SpawnOneFlyEffect(state.eff2);
    }

    /// <summary>For the next one who shows it, if there is a fight.</summary>
    static void _PutAway(EfObj? effect)
    {
        if (!effect.IsAlive()) return;
        if (Battle.Cur?.mPubEffContainer is not { } pool || !pool.IsAlive())
        {
            Engine.Destroy(effect.Node);
            return;
        }
        effect.Node.Active = false;
        effect.Node.MoveUnder(null, false);
        pool.RefInactivePubEffect(effect);
    }

    void _SpawnOneFlyEffect(in ShootEffConf conf)
    {
        if (string.IsNullOrEmpty(conf.sFile)) return;
        string name = Owner?.mReplaceMgr.TransEffectByName(conf.sFile) ?? conf.sFile;
        if ((_PooledEffect(name, conf.fScale) ?? _NewEffect(name, conf.fScale)) is not { } effect) return;
        effect.Node.LocalPosition = default;
        effect.Node.LocalRotation = Quaternion.Identity;
        effect.Node.LocalScale = effect.vOriScale;
        effect.Node.Active = true;
        effect.mcbGetTimeScale = timeScale;
        effect.mUpdateMode = eTimeUpdateMode.manual;
        effect.EffectStart();
        lstGoFlyEff.Add(effect);
    }

    EfObj? _PooledEffect(string name, float scale)
    {
        if (Battle.Cur?.mPubEffContainer is not { } pool || !pool.IsAlive() || pool.RetriveFromInActivePool(name) is not { } effect) return null;
        effect.Node.MoveUnder(Node, false);
        effect.vOriScale = new(scale);
        return effect;
    }

    EfObj? _NewEffect(string name, float scale)
    {
        if (EffectResourceMgr.Instance.GetEffectPrefab(name, false) is not { } template || Node.Spawn(template, Node) is not { } made) return null;
        if (made.Get<EfObj>() is not { } effect)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"effect without EfObj:{name}");
            Engine.Destroy(made);
            return null;
        }
        made.Name = effect._GameObjectNameCached = name;
        effect.vOriScale = template.LocalScale * scale;
        return effect;
    }
}
