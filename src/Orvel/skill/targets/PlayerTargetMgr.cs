namespace Orvel;

/// <summary>The targets of an entity, the character that it hit last, and the character that hit it last.</summary>
public sealed class PlayerTargetMgr(GameSceneEntity owner)
{
    const float Never = 9999999;

    /// <summary>Nothing in the client uses this list.</summary>
    public static readonly List<TargetPlayerAndDistance> _lstTargetPlayerAndDistancePrealloc = [];

    /// <summary>Shared by all managers, for one scan at a time.</summary>
    public static readonly PlayerTargetSelectParam _TargetSelParam_Prealloc = new();

    public readonly GameSceneEntity mOwner = owner;
    PlayerObj? _LastHitPlayer;
    PlayerObj? _LastAttacker;
    float _fLastHitPlayerEllaps = Never;
    float _fLastBeHitEllaps = Never;

    // Null is the place of a character that has changed sides; see LeavePlaceOf.
    readonly List<PlayerObj?> _listTarget = [];
    public float fLastSetTargetEllaps;

    static PlayerTargetMgr() =>
        StaticState.Register(() =>
        {
            _lstTargetPlayerAndDistancePrealloc.Clear();
            _TargetSelParam_Prealloc.SetZero();
        });

    public int Count => _listTarget.Count;

    public int TargetExist() => Count;

    public void SetTarget(PlayerObj? pl)
    {
        _listTarget.Clear();
        Add(pl);
        fLastSetTargetEllaps = 0;
    }

    public void SetTarget(PlayerObj[] all)
    {
        _listTarget.Clear();
        foreach (var pl in all)
            Add(pl);
        fLastSetTargetEllaps = 0;
    }

    void Add(PlayerObj? pl)
    {
        if (pl.IsAlive() && pl.IsValidTarget())
            _listTarget.Add(pl);
    }

    public void ClearTarget() => SetTarget((PlayerObj?)null);

    public void RemoveTarget(PlayerObj pl) => _listTarget.Remove(pl);

    /// <summary>
    /// Removes a target, but leaves its place empty until the next validation. A script that goes through the targets
    /// by index, and has them change sides, thus reaches each of them.
    /// </summary>
    internal void LeavePlaceOf(PlayerObj pl)
    {
        int place = _listTarget.IndexOf(pl);
        if (place >= 0)
            _listTarget[place] = null;
    }

    public void PopFirstTarget()
    {
        if (Count > 0)
            _listTarget.RemoveAt(0);
    }

    /// <summary>Moves the first target to the end of the list, if there are at least three.</summary>
    public void WrapTarget()
    {
        if (Count < 3)
            return;

        var first = _listTarget[0];
        _listTarget.RemoveAt(0);
        _listTarget.Add(first);
    }

    /// <summary>Null if the target is no longer valid, or if there is no target of this index.</summary>
    public PlayerObj? At(int i) =>
        (uint)i < (uint)Count && _listTarget[i] is var pl && pl.IsAlive() && pl.IsValidTarget() ? pl : null;

    public PlayerObj? GetTarget() => At(0);

    public PlayerObj? GetDefaultTarget() => At(0);

    /// <summary>Indices past the last target start again at the first. Null for a negative index.</summary>
    public PlayerObj? GetTargetByIndex_Wrap(int i) => i < 0 || Count == 0 ? null : At(i % Count);

    public PlayerObj? GetRandomTarget()
    {
        int index = GameUtils.GenRandomISync(0, Count);
        BattleLog.LogDraw(index, "PTargetRand Get");
        return GetTargetByIndex_Wrap(index);
    }

    public void SetLastHitPlayer(PlayerObj? pl)
    {
        _LastHitPlayer = pl.IsAlive() && pl.IsValidTarget() ? pl : null;
        _fLastHitPlayerEllaps = 0;
    }

    /// <summary>Null if the latest hit killed its victim.</summary>
    public PlayerObj? GetLastHitPlayer() => StillThere(_LastHitPlayer);

    public float GetLastHitPlayerEllaps() => _fLastHitPlayerEllaps;

    public void SetLastAttacker(PlayerObj? pl)
    {
        _LastAttacker = StillThere(pl);
        _fLastBeHitEllaps = 0;
    }

    /// <summary>The attacker may be dead.</summary>
    public PlayerObj? GetLastAttacker() => StillThere(_LastAttacker);

    public float GetLastBeHitEllaps() => _fLastBeHitEllaps;

    static PlayerObj? StillThere(PlayerObj? pl) => pl.IsAlive() && pl.IsValid() ? pl : null;

    public void DoUpdate(float dt)
    {
        fLastSetTargetEllaps += dt;
        ValidateTarget(dt);
    }

    /// <summary>
    /// Removes targets that are dead or to be ignored, and empty places. If a user has switched heroes, his new hero
    /// becomes the target in place of the old one. Also advances the clocks of the last hits, so it must be called once
    /// in each step.
    /// </summary>
    public void ValidateTarget(float dt)
    {
        for (int i = Count - 1; i >= 0; i--)
        {
            var pl = _listTarget[i];
            if (pl != null && !pl.IsAlive())
                continue;

            if (pl is { bIsLogicActive: false, mBattleUser: { } user })
            {
                if (user.mCurPlayer is { } current && current.IsAlive())
                    _listTarget[i] = pl = current;
                else
                    pl = null;
            }
            if (pl?.IsValidTarget() != true)
                _listTarget.RemoveAt(i);
        }
        _fLastHitPlayerEllaps += dt;
        _fLastBeHitEllaps += dt;
    }

    /// <summary>
    /// Looks for a character of another team within the radius, and makes it the only target. The mode is "nearest",
    /// "farest" or "random"; anything else takes the first one found.
    /// </summary>
    public PlayerObj? ScanTarget(Vector3 vpos, float rad, string sMode, object? oFps)
    {
        if (!mOwner.IsAlive())
            return null;

        var param = _TargetSelParam_Prealloc;
        param.SetZero();
        param.plScanner = mOwner;
        param.nTeamBitMask = PlayerTargetSelectParam.TargetTeamToBitMask(mOwner.GetTeam(), true);
        param.SetCircle(vpos, rad);
        param.eSort = PlayerDef.String2TargetSort(sMode);
        param.fps = FunctionParamSet.AutoConvertFrom(oFps);
        return ScanTarget_WithStartParam(param);
    }

    /// <summary>If the scan finds a character, it becomes the only target.</summary>
    public PlayerObj? ScanTarget_WithStartParam(PlayerTargetSelectParam param)
    {
        var found = mOwner.Battle?._ScanOneTarget(param);
        if (found.IsAlive())
            SetTarget(found);
        return found;
    }

    public void ScanMultipleTarget(int nScannerTeam, Vector3 vpos, float rad, object? oFps)
    {
        if (mOwner.Battle?.ScanMultipleTarget(nScannerTeam, vpos, rad, oFps) is not { } found)
            return;

        _listTarget.Clear();
        _listTarget.AddRange(found.lstPlayers);
        fLastSetTargetEllaps = 0;
    }
}
