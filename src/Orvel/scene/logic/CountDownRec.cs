/*
 * Keeps id and time pairs in one list: SetCountDown adds or overwrites, DoUpdate lowers the times,
 * GetCountDown searches by id, and no method here removes an entry.
 */
using System.Runtime.InteropServices;

namespace Orvel;

/// <summary>
/// Count-downs in seconds, each under an id of the caller's choice. After running out, a count-down stops slightly
/// below 0.
/// </summary>
public sealed class CountDownRec
{
    public struct CountDownRun
    {
        public int id;
        public float time;
    }

    public readonly List<CountDownRun> lstCountDown = [];

    public void SetCountDown(int id, float time)
    {
        // The span reaches the structs inside the list, so the write below is not lost on a copy.
        var all = CollectionsMarshal.AsSpan(lstCountDown);
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].id != id)
                continue;

            all[i].time = time;
            return;
        }
        lstCountDown.Add(new() { id = id, time = time });
    }

    public float GetCountDown(int id)
    {
        for (int i = 0; i < lstCountDown.Count; i++)
            if (lstCountDown[i].id == id)
                return lstCountDown[i].time;
        // An unknown id gives 0, one that has run out a negative number.
        return 0;
    }

    public void DoUpdate(float dt)
    {
        // Exactly 0 still counts down: 0.5 in steps of 0.25 becomes 0.25, 0, -0.25, then stays.
        foreach (ref var run in CollectionsMarshal.AsSpan(lstCountDown))
            if (run.time >= 0)
                run.time -= dt;
    }

    public string GetDebugInfo() =>
        string.Concat(lstCountDown.Select(run => $"{run.id}={GameUtils.Digits(run.time)},"));
}
