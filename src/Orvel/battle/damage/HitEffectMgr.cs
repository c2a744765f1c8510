namespace Orvel;

/// <summary>
/// Starts, steps and reuses the effects of hits. The more of them are alive, the less likely it is that a new one
/// starts; there are never more than <see cref="ClientSettings.nHitEffectBugdet"/>.
/// </summary>
public class HitEffectMgr
{
    /// <summary>
    /// The values of <see cref="PlayerHitProEffectObjConf.nPosType"/>. Any other value stands for the position of the
    /// victim's bind point.
    /// </summary>
    enum PosType
    {
        WhereItHit,
        AtHitEffectBind,
    }

    const int PoolSize = 30;

    /// <summary>The oldest one first.</summary>
    public readonly List<EfObj> lstActiveHitEff = [];
    public readonly EffectPool epInactiveEff = new() { CountBudget = PoolSize };

    /// <summary>
    /// Steps all effects. Then takes out those that have ended, from the oldest up to the first that still runs.
    /// </summary>
    public void Update(float fDeltaRealTime, float fTimeScale)
    {
        for (int i = 0; i < lstActiveHitEff.Count; i++)
            if (lstActiveHitEff[i].IsAlive())
                lstActiveHitEff[i].EffectUpdateManual(fDeltaRealTime, fTimeScale);
        while (lstActiveHitEff.Count > 0 && (!lstActiveHitEff[0].IsAlive() || lstActiveHitEff[0].IsEnded()))
            _RemoveHitEffAndUnref(lstActiveHitEff[0]);
    }

    /// <summary>Starts one effect of a hit property on the victim.</summary>
    public void AddHitEffect_Player(PlayerHitProEffectObjConf effconf, PlayerHitResult hitres)
    {
        if (BattleDebug.bHideHitEff || !MakeRoom())
            return;
        if (hitres.plTarget is not { } target || !target.IsAlive() || !target.mModel.IsAlive())
            return;

        var targetPoint = PointOf(target.mModel, effconf.sTargBindPt) ?? hitres.trHit;
        if (!targetPoint.IsAlive())
            return;

        var place = (PosType)effconf.nPosType switch
        {
            PosType.WhereItHit => hitres.vHitPos,
            PosType.AtHitEffectBind when HitPoint(target) is { } bind && bind.IsAlive() => bind.Position,
            _ => targetPoint.Position,
        };
        // Toward the camera, or the body would hide it.
        if (Camera.Main is { } camera)
            place -= camera.Node.Forward * effconf.moveforward;

        string? ustateFile = target.mUstateMgr?.mUstateAttr.sBehitEffectOverride;
        var start = new HitEffStartParam
        {
            sEffRes = string.IsNullOrEmpty(ustateFile) ? effconf.file : ustateFile,
            conf = effconf,
            trTarg = targetPoint,
            vOffset = place - targetPoint.Position,
            fFace = hitres.nAttackFace,
            fScale = effconf.scale,
        };
        if (hitres.plAttacker is { } attacker && attacker.IsAlive())
        {
            start.sEffRes = attacker.mReplaceMgr.TransEffectByName(start.sEffRes);
            if (attacker.mModel.IsAlive())
                start.trAtt = PointOf(attacker.mModel, effconf.sAttBindPt) ?? attacker.mModel.trHitEffectBind;
        }
        _AddHitEffect(start);
    }

    /// <summary>Whether a new effect may start. If not, ends an old one and tries again.</summary>
    bool MakeRoom()
    {
        if (_CheckAddHitEffect())
            return true;

        return _TryReduceHitEffect() && _CheckAddHitEffect();
    }

    static Node? PointOf(PlayerModel model, string name) => name == "" ? null : model.GetTagPointByName(name)?.Node;

    /// <summary>Starts an effect at a character's feet.</summary>
    public void AddHitEffectSimple(string sFile, PlayerObj? plTarg)
    {
        if (BattleDebug.bHideHitEff || !plTarg.IsAlive())
            return;

        if (_CheckAddHitEffect() || _TryReduceHitEffect())
            _AddHitEffect(new() { sEffRes = sFile, trTarg = plTarg.Node });
    }

    /// <summary>Starts an effect that reaches from one character to the other.</summary>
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

    /// <summary>Forgets all effects: their objects have gone with the scene.</summary>
    public void NotifySceneChanged()
    {
        lstActiveHitEff.Clear();
        epInactiveEff.Clear();
    }

    /// <summary>Destroys all effects, running and ended.</summary>
    public void DestroyAll()
    {
        foreach (var effect in lstActiveHitEff)
            if (effect.IsAlive())
                Engine.Destroy(effect.Node);
        foreach (var ended in epInactiveEff.lstEff)
            Engine.Destroy(ended.go);
        NotifySceneChanged();
    }

    /// <summary>
    /// Whether a new effect may start: always while there are few effects, never at the limit, and at random in
    /// between. The random numbers do not come from the battle's stream.
    /// </summary>
    public virtual bool _CheckAddHitEffect()
    {
        int count = lstActiveHitEff.Count;
        int budget = ClientSettings.nHitEffectBugdet;
        if (count < budget / 3)
            return true;
        if (count < 2 * budget / 3)
            return Rng.Value < 0.5f;
        return count < budget && Rng.Value < 0.33f;
    }

    /// <summary>Ends the oldest effect that has been shown for long enough; false if there is none.</summary>
    public bool _TryReduceHitEffect()
    {
        for (int i = 0; i < lstActiveHitEff.Count; i++)
        {
            if (lstActiveHitEff[i] is not EfHitBase effect || !effect.IsAlive())
                continue;
            if (effect.fTimeEllaps < effect.fReducableTime)
                continue;

            effect.Node.Active = false;
            _RemoveHitEffAndUnref(effect);
            return true;
        }
        return false;
    }

    void _AddHitEffect(HitEffStartParam start)
    {
        var effect = TakeEnded(start.sEffRes);
        effect ??= EffectResourceMgr.Instance.SpawnEffect(start.sEffRes, default, Quaternion.Identity);
        if (effect == null)
            return;

        effect.Node.Active = true;
        effect.Node.LocalEuler = new(0, start.fFace, 0);
        if (effect is EfHitBase hit)
            hit.Init(start);
        else
            StartPlain(effect, start);
        effect.mUpdateMode = eTimeUpdateMode.manual;
        lstActiveHitEff.Add(effect);
    }

    /// <summary>Starts an effect that is no <see cref="EfHitBase"/>.</summary>
    static void StartPlain(EfObj effect, HitEffStartParam start)
    {
        if (start.trTarg.IsAlive())
            effect.PlaceAt(start.trTarg, start.vOffset, start.IsBound);
        effect.SetScale(start.fScale);
        effect.EffectStart();
    }

    EfObj? TakeEnded(string name)
    {
        var node = epInactiveEff.GrabByName(name);
        if (!node.IsAlive())
            return null;

        node.Renew();
        return node.Get<EfObj>();
    }

    void _RemoveHitEffAndUnref(EfObj effect)
    {
        lstActiveHitEff.Remove(effect);
        if (effect.IsAlive() && !epInactiveEff.Add(effect.Node))
            Engine.Destroy(effect.Node);
    }
}
