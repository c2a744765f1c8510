using System.Reflection;

namespace Vorn;

/// <summary>The live components that have steps, in the order in which they get them.</summary>
internal sealed class StepLists
{
    /// <summary>Which steps a class has, and where it stands among the others: 0 first, 1 normal, 2 last.</summary>
    sealed record Kind(bool First, bool Step, bool Late, int StepPlace, int LatePlace);

    static readonly Dictionary<Type, Kind> kinds = [];

    readonly LiveList<Component>[] steps = [new(SlotKind.Step), new(SlotKind.Step), new(SlotKind.Step)];
    readonly LiveList<Component>[] lates = [new(SlotKind.Late), new(SlotKind.Late), new(SlotKind.Late)];
    readonly int[] counts = new int[3];
    readonly List<Component> first = [];

    internal void Add(Component c)
    {
        var kind = KindOf(c.GetType());
        if (kind.Step) steps[kind.StepPlace].Add(c);
        if (kind.Late) lates[kind.LatePlace].Add(c);
        if (!kind.First || c.HadFirstStep || c.WaitsForFirstStep) return;
        c.WaitsForFirstStep = true;
        first.Add(c);
    }

    internal void Remove(Component c)
    {
        var kind = KindOf(c.GetType());
        if (kind.Step) steps[kind.StepPlace].Remove(c);
        if (kind.Late) lates[kind.LatePlace].Remove(c);
    }

    /// <summary>Until none waits any more: what becomes live during a first step must have had its own before the steps begin.</summary>
    internal void RunFirstSteps()
    {
        for (int i = 0; i < first.Count; i++)
        {
            var c = first[i];
            c.WaitsForFirstStep = false;
            if (!c.Enabled) continue;       // it queues again when it comes back
            c.HadFirstStep = true;
            try { c.OnFirstStep(); }
            catch (Exception e) { Report.Failure(e, c); }
        }
        first.Clear();
    }

    internal void RunSteps()
    {
        Begin(steps);
        for (int place = 0; place < steps.Length; place++)
        {
            var list = steps[place];
            for (int i = 0; i < counts[place]; i++)
            {
                if (list[i] is not { } c) continue;
                try { c.OnStep(); }
                catch (Exception e) { Report.Failure(e, c); }
            }
        }
    }

    internal void RunLateSteps()
    {
        Begin(lates);
        for (int place = 0; place < lates.Length; place++)
        {
            var list = lates[place];
            for (int i = 0; i < counts[place]; i++)
            {
                if (list[i] is not { } c) continue;
                try { c.OnLateStep(); }
                catch (Exception e) { Report.Failure(e, c); }
            }
        }
    }

    /// <summary>Who joins from here on waits for the next frame.</summary>
    void Begin(LiveList<Component>[] lists)
    {
        for (int place = 0; place < lists.Length; place++)
        {
            lists[place].Tidy();
            counts[place] = lists[place].Count;
        }
    }

    static Kind KindOf(Type type)
    {
        if (kinds.TryGetValue(type, out var kind)) return kind;
        var order = type.GetCustomAttribute<StepOrderAttribute>();
        return kinds[type] = new Kind(
            Overrides(type, nameof(Component.OnFirstStep)),
            Overrides(type, nameof(Component.OnStep)),
            Overrides(type, nameof(Component.OnLateStep)),
            Math.Sign(order?.Step ?? 0) + 1,
            Math.Sign(order?.Late ?? 0) + 1);
    }

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.GetBaseDefinition().DeclaringType == typeof(Component)
        && type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
