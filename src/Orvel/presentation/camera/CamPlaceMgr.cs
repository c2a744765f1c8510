/*
 * CamPlace and CamTarget components enter and leave these lists as they are created, enabled,
 * disabled or removed. Registering recomputes the current entry, and so does the removal of the
 * current one; MainCamDirector then compares mCurPlace with its own place to begin a blend.
 * Priorities are read only during such a recomputation, so changing nPriority on a registered
 * entry does not by itself move the camera.
 */
namespace Orvel;

/// <summary>
/// Keeps the registered camera places and targets, and which of each is the most important. Ties go to the one that was
/// registered first.
/// </summary>
public sealed class CamPlaceMgr : Singleton<CamPlaceMgr>
{
    public readonly List<CamPlace> lstPlace = [];
    public readonly List<CamTarget> lstTarg = [];
    public CamPlace? mCurPlace;
    public CamTarget? mCurTarg;

    public void RegPlace(CamPlace? cp)
    {
        // A component registers from both OnCreated and OnEnabled, so the second call must not add
        // it again.
        if (cp == null || lstPlace.Contains(cp))
            return;

        lstPlace.Add(cp);
        _RecalcCur();
    }

    public void UnRegPlace(CamPlace? cp)
    {
        if (cp != null && lstPlace.Remove(cp) && cp == mCurPlace)
            _RecalcCur();
    }

    public void RegTarget(CamTarget? ct)
    {
        if (ct == null || lstTarg.Contains(ct))
            return;

        lstTarg.Add(ct);
        _RecalcCurTarg();
    }

    public void UnRegTarget(CamTarget? ct)
    {
        if (ct != null && lstTarg.Remove(ct) && ct == mCurTarg)
            _RecalcCurTarg();
    }

    public void Clear()
    {
        mCurPlace = null;
        mCurTarg = null;
        lstPlace.Clear();
        lstTarg.Clear();
    }

    void _RecalcCur() => mCurPlace = MostImportant(lstPlace, static place => place.nPriority);

    void _RecalcCurTarg() => mCurTarg = MostImportant(lstTarg, static target => target.nPriority);

    static T? MostImportant<T>(List<T> all, Func<T, int> priority)
        where T : class
    {
        T? most = null;
        // The strict comparison keeps the earlier of equals: priorities 1, 3, 3 give the second
        // entry.
        foreach (var one in all)
            if (most == null || priority(one) > priority(most))
                most = one;
        return most;
    }
}
