namespace Vorn;

/// <summary>The live components that have steps, in the order in which they step.</summary>
internal sealed class StepLists
{
    readonly LiveList<Component>[] steps = [new(SlotKind.Step), new(SlotKind.Step), new(SlotKind.Step)];
    readonly LiveList<Component>[] lates = [new(SlotKind.Late), new(SlotKind.Late), new(SlotKind.Late)];

    /// <summary>The lengths of the three lists when their walk began.</summary>
    readonly int[] counts = new int[3];
    readonly List<Component> first = [];

    internal void Add(Component c)
    {
        var kind = c.ClassKind;
        if (kind.HasStep)
            steps[kind.StepPlace].Add(c);
        if (kind.HasLateStep)
            lates[kind.LatePlace].Add(c);
        if (!kind.HasFirstStep || c.HadFirstStep || c.WaitsForFirstStep)
            return;

        c.WaitsForFirstStep = true;
        first.Add(c);
    }

    internal void Remove(Component c)
    {
        var kind = c.ClassKind;
        if (kind.HasStep)
            steps[kind.StepPlace].Remove(c);
        if (kind.HasLateStep)
            lates[kind.LatePlace].Remove(c);
    }

    /// <summary>
    /// Calls <see cref="Component.OnFirstStep"/> where it is due, also for components that become live meanwhile: it
    /// must come before their first <see cref="Component.OnStep"/>.
    /// </summary>
    internal void RunFirstSteps()
    {
        for (int i = 0; i < first.Count; i++)
        {
            var c = first[i];
            c.WaitsForFirstStep = false;
            if (!c.Enabled)
                continue; // enabling it will queue it again

            c.HadFirstStep = true;
            try
            {
                c.OnFirstStep();
            }
            catch (Exception e)
            {
                Report.Failure(e, c);
            }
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
                if (list[i] is not { } c)
                    continue;

                try
                {
                    c.OnStep();
                }
                catch (Exception e)
                {
                    Report.Failure(e, c);
                }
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
                if (list[i] is not { } c)
                    continue;

                try
                {
                    c.OnLateStep();
                }
                catch (Exception e)
                {
                    Report.Failure(e, c);
                }
            }
        }
    }

    /// <summary>Begins a walk. Components that join from here on wait for the next frame.</summary>
    void Begin(LiveList<Component>[] lists)
    {
        for (int place = 0; place < lists.Length; place++)
        {
            lists[place].Tidy();
            counts[place] = lists[place].Count;
        }
    }
}
