namespace Orvel;

/// <summary>
/// Root motion curves by animation name. A group is loaded when one of its animations is first asked for.
/// </summary>
public sealed class PlayerRootMotionConfMgr : Singleton<PlayerRootMotionConfMgr>
{
    const int GroupLetters = 3;

    readonly Dictionary<string, PlayerRootMotionCurveClust> mapCurve = [];

    /// <summary>The groups that have been asked for, found or not; none is tried twice.</summary>
    readonly HashSet<string> _mapLoadedGroups = [];

    public PlayerRootMotionCurveClust? FindByName(string sName)
    {
        if (mapCurve.TryGetValue(sName, out var known))
            return known;
        if (sName.Length < GroupLetters)
            return null;

        _LoadAnimationGroup(sName[..GroupLetters]);
        return mapCurve.GetValueOrDefault(sName);
    }

    public void _LoadAnimationGroup(string sAnmGroup)
    {
        if (_mapLoadedGroups.Contains(sAnmGroup) || PlayerResMgr.Cur is not { } loader)
            return;

        var group = loader.LoadRes((int)PlayerResMgr.eLoadType.role_anm, sAnmGroup, sAnmGroup, false)?.oResult as Node;
        if (group?.Get<PlayerRootMotionConf>() is { } conf)
            _AppendConf(conf);
        _mapLoadedGroups.Add(sAnmGroup);
    }

    public void _AppendConf(PlayerRootMotionConf conf)
    {
        foreach (var curves in conf.arMotionCurves)
            if (!mapCurve.TryAdd(curves.name, curves))
                LogMgr.LogError(LogMgr.LOG_DEVELOPER, "Duplicate MotionCurve:" + curves.name, true);
    }
}
