namespace Orvel;

/// <summary>Shows what hits throw about: so much that it can be seen, and no more than the machine can bear. It steps its effects itself and uses them again.</summary>
public class HitEffectMgr
{
    const int PoolSize = 30;

    /// <summary>The oldest one first.</summary>
    public readonly List<EfObj> lstActiveHitEff = [];
    public readonly EffectPool epInactiveEff = new() { CountBudget = PoolSize };

    /// <summary>A long effect keeps later ones that have ended from being used again.</summary>
    public void Update(float fDeltaRealTime, float fTimeScale)
    {
        for (int i = 0; i < lstActiveHitEff.Count; i++)
            if (lstActiveHitEff[i].IsAlive())
                lstActiveHitEff[i].EffectUpdateManual(fDeltaRealTime, fTimeScale);
        while (lstActiveHitEff.Count > 0 && (!lstActiveHitEff[0].IsAlive() || lstActiveHitEff[0].IsEnded()))
            _RemoveHitEffAndUnref(lstActiveHitEff[0]);
    }

    public void AddHitEffect_Player(PlayerHitProEffectObjConf effconf, PlayerHitResult hitres)
    {
        if (BattleDebug.bHideHitEff || (!_CheckAddHitEffect() && !(_TryReduceHitEffect() && _CheckAddHitEffect())))
            return;
        if (hitres.plTarget is not { } target || !target.IsAlive() || !target.mModel.IsAlive())
            return;

        var attacker = hitres.plAttacker.IsAlive() ? hitres.plAttacker : null;
        var model = target.mModel;
        if ((PointOf(model, effconf.sTargBindPt) ?? hitres.trHit) is not { } at || !at.IsAlive())
            return;

        var place = effconf.nPosType switch
        {
            0 => hitres.vHitPos,
            1 when model.trHitEffectBind.IsAlive() => model.trHitEffectBind.Position,
            _ => at.Position,
        };
        // Toward the camera, or the body would hide it.
        if (Camera.Main is { } camera)
            place -= camera.Node.Forward * effconf.moveforward;
        string file = target.mUstateMgr?.mUstateAttr.sBehitEffectOverride is { Length: > 0 } other
            ? other
            : effconf.file;
        _AddHitEffect(
            new()
            {
                sEffRes = attacker?.mReplaceMgr.TransEffectByName(file) ?? file,
                conf = effconf,
                trAtt =
                    attacker?.mModel is { } own && own.IsAlive()
                        ? PointOf(own, effconf.sAttBindPt) ?? own.trHitEffectBind
                        : null,
                trTarg = at,
                vOffset = place - at.Position,
                fFace = hitres.nAttackFace,
                fScale = effconf.scale,
            }
        );
    }

    static Node? PointOf(PlayerModel model, string name) => name == "" ? null : model.GetTagPointByName(name)?.Node;

    public void AddHitEffectSimple(string sFile, PlayerObj? plTarg)
    {
        if (BattleDebug.bHideHitEff || !plTarg.IsAlive() || (!_CheckAddHitEffect() && !_TryReduceHitEffect()))
            return;

        _AddHitEffect(new() { sEffRes = sFile, trTarg = plTarg.Node });
    }

    /// <summary>For scripts: an effect between two characters.</summary>
    public void AddHitEffectLink(string sFile, PlayerObj? plAtt, PlayerObj? plTarg)
    {
        if (!BattleDebug.bHideHitEff && _CheckAddHitEffect())
            _AddHitEffect(
                new()
                {
                    sEffRes = sFile,
                    trAtt = HitPoint(plAtt),
                    trTarg = HitPoint(plTarg),
                }
            );
    }

    static Node? HitPoint(PlayerObj? pl) => pl.IsAlive() && pl.mModel.IsAlive() ? pl.mModel.trHitEffectBind : null;

    /// <summary>The objects go with their scene.</summary>
    public void NotifySceneChanged()
    {
        lstActiveHitEff.Clear();
        epInactiveEff.Clear();
    }

    /// <summary>For a stage that changes inside its scene.</summary>
    public void DestroyAll()
    {
        foreach (var effect in lstActiveHitEff)
            if (effect.IsAlive())
                Engine.Destroy(effect.Node);
        foreach (var ended in epInactiveEff.lstEff)
            Engine.Destroy(ended.go);
        NotifySceneChanged();
    }

    /// <summary>The more there are, the fewer come. The fight's own stream has no part in it.</summary>
    public virtual bool _CheckAddHitEffect()
    {
        int count = lstActiveHitEff.Count,
            budget = ClientSettings.nHitEffectBugdet;
        if (count < budget / 3)
            return true;
        if (count < 2 * budget / 3)
            return Rng.Value < 0.5f;
        return count < budget && Rng.Value < 0.33f;
    }

    /// <summary>Ends the oldest one that has been seen long enough.</summary>
    public bool _TryReduceHitEffect()
    {
        for (int i = 0; i < lstActiveHitEff.Count; i++)
        {
            if (
                lstActiveHitEff[i] is not EfHitBase effect
                || !effect.IsAlive()
                || effect.fTimeEllaps < effect.fReducableTime
            )
                continue;

            effect.Node.Active = false;
            _RemoveHitEffAndUnref(effect);
            return true;
        }
        return false;
    }

    void _AddHitEffect(HitEffStartParam start)
    {
        var go = epInactiveEff.GrabByName(start.sEffRes);
        if (!go.IsAlive())
        {
            go = Node.Spawn(EffectResourceMgr.Instance.GetEffectPrefab(start.sEffRes, false));
            if (go == null)
                return;

            go.Name = start.sEffRes;
        }
        go.Active = true;
        go.LocalEuler = new(0, start.fFace, 0);
        go.Get<EfHitBase>()?.Init(start);
        if (go.Get<EfObj>() is not { } effect)
            return;

        effect.mUpdateMode = eTimeUpdateMode.manual;
        lstActiveHitEff.Add(effect);
    }

    void _RemoveHitEffAndUnref(EfObj effect)
    {
        lstActiveHitEff.Remove(effect);
        if (effect.IsAlive() && !epInactiveEff.Add(effect.Node))
            Engine.Destroy(effect.Node);
    }
}
