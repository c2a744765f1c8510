namespace Vorn;

/// <summary>
/// Calls to make, for example on a click: those written in an object tree, then the delegates added by code.
/// </summary>
public sealed class Calls
{
    readonly List<Action<object?>?> added = [];

    /// <summary>How many calls of <see cref="Invoke"/> are running, one inside the other.</summary>
    int invoking;

    /// <summary>Above 0 if entries were emptied during a call; they are removed after it.</summary>
    int holes;

    public List<AuthoredCall> Authored { get; } = [];

    public void Add(Action<object?> call) => added.Add(call);

    public void Remove(Action<object?> call)
    {
        int i = added.IndexOf(call);
        if (i < 0)
            return;

        // While the list is walked an entry is only emptied: if it were removed, the walk would skip the next one.
        if (invoking == 0)
        {
            added.RemoveAt(i);
            return;
        }
        added[i] = null;
        holes++;
    }

    public void Clear()
    {
        if (invoking == 0)
        {
            added.Clear();
            return;
        }
        for (int i = 0; i < added.Count; i++)
            added[i] = null;
        holes++;
    }

    /// <summary>
    /// Makes all calls. An authored call with a text of its own passes that; all others pass <paramref name="arg"/>.
    /// </summary>
    public void Invoke(object? arg = null)
    {
        invoking++;
        for (int i = 0; i < Authored.Count; i++)
        {
            var to = Authored[i];
            to.to?.Send(to.call, string.IsNullOrEmpty(to.arg) ? arg : to.arg);
        }
        for (int i = 0, n = added.Count; i < n; i++)
        {
            try
            {
                added[i]?.Invoke(arg);
            }
            catch (Exception e)
            {
                Report.Failure(e, "Calls");
            }
        }
        invoking--;
        if (invoking > 0 || holes == 0)
            return;

        added.RemoveAll(c => c is null);
        holes = 0;
    }
}
