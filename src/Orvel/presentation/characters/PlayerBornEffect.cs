namespace Orvel;

/// <summary>
/// Plays the entrance of an NPC: starts its effects, shows the model, and moves the character to its position. Then the
/// component removes itself.
/// </summary>
public sealed class PlayerBornEffect : Component
{
    const float CurveStep = 0.01f;

    [NotData]
    public PlayerBornEffectConf? mConf;

    [NotData]
    public CurveData? cvData;

    [NotData]
    public PlayerObj? mPlayer;

    /// <summary>The character's position after the entrance.</summary>
    [NotData]
    public Vector3 vOriPos;

    /// <summary>
    /// Seconds of the battle since the entrance began, including those in which the model was hidden.
    /// </summary>
    [NotData]
    public float fTimeEllaps;

    [NotData]
    public Vector3 vOffsetStart;
    Node? hidden;

    public void Init(PlayerBornEffectConf? conf)
    {
        vOriPos = Node.Position;
        mPlayer = Node.Get<PlayerObj>();
        StartEffect(conf);
    }

    /// <summary>Begins the entrance, and cuts short one that still runs.</summary>
    public void StartEffect(PlayerBornEffectConf? conf)
    {
        fTimeEllaps = 0;
        mConf = conf;
        if (!mPlayer.IsAlive() || mPlayer.Battle == null)
            return;

        StopRoutines();
        ShowModel();
        if (conf == null)
            return;

        cvData = PlayerBornEffectConfMgr.Instance.GetCurve(conf.curve);
        var first = vOriPos + (cvData?.FirstPos() ?? default);
        vOffsetStart = conf.bAutoFitOffsetYStart ? mPlayer.GetPos() - first : conf.vOffsetStart;
        if (cvData != null)
            mPlayer.SetPos(first + vOffsetStart);
        Run(crBorn(mPlayer, conf));
    }

    protected override void OnStep() => fTimeEllaps += Clock.Delta * BattlePubEffectContainer.GetTimeScale();

    IEnumerator<Wait> crBorn(PlayerObj player, PlayerBornEffectConf conf)
    {
        _Sound(conf.StartSound, player);
        if (conf.modeleff.nWaitState > 0)
            _Act(player, conf.modeleff.nWaitState);
        foreach (var effect in conf.arEff)
            player.Battle?.SpawnPubEffect_Sync(effect.file, vOriPos, 0, 0);
        if (conf.modeleff.fShowDelay > 0 && player.mModel.IsAlive())
        {
            hidden = player.mModel.Node;
            hidden.Active = false;
            while (fTimeEllaps < conf.modeleff.fShowDelay)
                yield return Wait.Frame;
            ShowModel();
        }
        _Act(player, conf.modeleff.nAppearState);
        if (conf.curve_duration > 0 && cvData is { arVtx.Length: >= 2 })
            yield return Wait.For(Run(crMoveCurve(player, cvData, conf.curve_duration)));
        _Sound(conf.EndSound, player);
        Engine.Destroy(this);
    }

    /// <summary>Starts an act, but not for a character that was killed before its entrance is over.</summary>
    static void _Act(PlayerObj player, int act)
    {
        if (!player.IsHPZero)
            player.mStateMgr?.SetStateByParam(act);
    }

    void ShowModel()
    {
        if (hidden.IsAlive())
            hidden.Active = true;
        hidden = null;
    }

    void _Sound(in BattleAudioEvent sound, PlayerObj player)
    {
        if (!string.IsNullOrEmpty(sound.ev))
            GameAudioMgr.Instance.Trigger(sound.ev, sound.vol, player.GetID(), "", true, Node.Position, true);
    }

    /// <summary>
    /// Moves the character along the curve. At the end, the character is at <see cref="vOriPos"/>, wherever the curve
    /// ends.
    /// </summary>
    IEnumerator<Wait> crMoveCurve(PlayerObj player, CurveData way, float duration)
    {
        Curve x = new();
        Curve y = new();
        Curve z = new();
        for (int i = 0; i < way.arVtx.Length; i++)
        {
            float t = (float)i / (way.arVtx.Length - 1);
            x.Add(t, way.arVtx[i].X);
            y.Add(t, way.arVtx[i].Y);
            z.Add(t, way.arVtx[i].Z);
        }
        while (fTimeEllaps < duration)
        {
            float t = fTimeEllaps / duration;
            player.SetPos(vOriPos + new Vector3(x.At(t), y.At(t), z.At(t)) + (1 - t) * vOffsetStart);
            yield return Wait.Seconds(CurveStep);
        }
        player.SetPos(vOriPos);
    }
}
