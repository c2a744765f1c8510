/*
 * DoInit picks the configuration by name and plays its sound; DoUpdate then drives the status from
 * fly through burst to disappeared. During the burst, each update starts the effects whose frame
 * falls within the time just passed, and the node is destroyed once the delay is over. Without a
 * configuration DoUpdate does nothing, so the character is not destroyed from here.
 */
namespace Orvel;

/// <summary>
/// Takes a dead NPC away: may wait until the body lies on the ground, lets effects burst from it, and destroys the
/// character.
/// </summary>
public sealed class PlayerDieEffect : Component
{
    public enum eStatus
    {
        fly,
        burst,
        disappeared,
    }

    [NotData]
    public eStatus mStatus;

    /// <summary>
    /// Seconds since the burst began; it stays 0 while the status is fly.
    /// </summary>
    [NotData]
    public float fStatusTime;

    [NotData]
    public string sEffOverride = "";

    [NotData]
    public PlayerDieEffectConf? mCurConf;

    [NotData]
    public PlayerObj? plOwner;

    public string? _CurConfName => mCurConf?.name;

    public void DoInit(PlayerObj plOwner, string override_name)
    {
        this.plOwner = plOwner;
        sEffOverride = override_name;
        mCurConf = PlayerDieEffectConfMgr.Instance.GetDieEffConfByName(override_name);
        mStatus = eStatus.fly;
        fStatusTime = 0;
        if (mCurConf is { audio_event: { Length: > 0 } sound })
            GameAudioMgr.Instance.Trigger(sound, mCurConf.audio_vol, 0, "", true, Node.Position, true);
    }

    /// <summary>
    /// Whether the dying character can still be hit; true without a <see cref="PlayerDieEffectConf"/>.
    /// </summary>
    public bool CanBeHit() => mCurConf is not { bCanBeHit: false };

    public void OnBeHit() { }

    public void DoUpdate(float ftime)
    {
        if (ftime > 0 && mCurConf is { } conf && plOwner.IsAlive())
            _UpdateStatus(ftime, conf, plOwner);
    }

    void _UpdateStatus(float ftime, PlayerDieEffectConf conf, PlayerObj player)
    {
        if (mStatus == eStatus.fly)
        {
            if (conf.delay.bWaitDeadLie && !Lies(player))
                return;

            // The burst's clock starts with the next update, so the time of this one is not
            // counted.
            mStatus = eStatus.burst;
            fStatusTime = 0;
        }
        else if (mStatus == eStatus.burst)
        {
            float before = fStatusTime;
            fStatusTime += ftime;
            // Effects come before the check for the end, so those due in the last step still
            // start.
            _UpdateEff(fStatusTime, before, conf, player);
            // The delay is in frames: 100 frames at 50 a second are 2 seconds.
            if (fStatusTime < conf.delay.fDisappearDelay / PlayerDef.PLAYER_ANM_FPS)
                return;

            mStatus = eStatus.disappeared;
            Engine.Destroy(Node);
        }
    }

    /// <summary>
    /// A character without a current state counts as lying, as it would otherwise hold up the
    /// burst.
    /// </summary>
    static bool Lies(PlayerObj player) =>
        player.mStateMgr?.mCurState == null
        || player.GetState() == (int)ePlayerState.deadlie
        || player.GetAction() == ActIds.Die;

    void _UpdateEff(float curtime, float timeold, PlayerDieEffectConf conf, PlayerObj player)
    {
        // The clock runs on regardless, so entries that fall due during such an update are not
        // made up for later.
        if (!player.mModel.IsAlive() || player.Battle?.mPubEffContainer is not { } effects || !effects.IsAlive())
            return;

        // The interval includes its start but not its end, so consecutive updates start an entry
        // once. With steps of 0.03 seconds, frame 2 (0.04 seconds) starts in the second step, and
        // frame 0 in the first.
        bool Starts(in PlayerDieEffectObj entry)
        {
            float time = entry.frame / PlayerDef.PLAYER_ANM_FPS;
            return timeold <= time && time < curtime;
        }
        foreach (var entry in conf.arEff)
            if (Starts(entry) && player.mModel.GetTagPointByName(entry.bone_tag) is { } at)
                Burst(entry, at.Node, effects, player);
        foreach (var entry in conf.arMtrlEff)
            if (Starts(entry) && player.mActEffectMgr.IsAlive())
                player.mActEffectMgr.StartMtrlEff(entry.file);
    }

    static void Burst(in PlayerDieEffectObj entry, Node at, BattlePubEffectContainer effects, PlayerObj player)
    {
        string name = player.mReplaceMgr.TransEffectByName(entry.file);
        var effect =
            effects.RetriveFromInActivePool(name)
            ?? EffectResourceMgr.Instance.SpawnEffect(name, at.Position, Quaternion.Identity);
        if (effect == null)
            return;

        // An effect from the pool was not spawned at this point, so it is placed here explicitly.
        effect.Node.Position = at.Position;
        effect.Node.Rotation = Quaternion.Identity;
        effect.EffectStart();
        // A piece with FreeFly leaves with some of the character's speed; other effects stay on
        // the tag point. FollowFly is added only if absent, so a reused effect does not collect
        // several.
        if (effect.Node.Get<FreeFly>() is { } piece)
            piece.Fly(at.Position, player._vLastSpeedVisual);
        else
            (effect.Node.Get<FollowFly>() ?? effect.Node.Add<FollowFly>()).trFollow = at;
        effects.RefPubEffect(effect);
        effect.Node.MoveUnder(effects.Node, true);
        // A half size of 3 against a reference of 2 gives scale 1.5; a reference of 0 or less
        // skips the scaling.
        if (entry.scale_fit_role && ClientSettings.fUstateEffectRoleScaleRef > 0)
            effect.SetScale(player.mModel!.EstimateModelHalfSize() / ClientSettings.fUstateEffectRoleScaleRef);
    }
}
