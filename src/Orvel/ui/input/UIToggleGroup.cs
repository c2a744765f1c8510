namespace Orvel;

/// <summary>Lets only one of its children's toggles be on, and sends an event when one is chosen.</summary>
public sealed class UIToggleGroup : Component
{
    public Node? goEvent;
    public UILuaNode? nodeEvent;

    /// <summary>
    /// The method of <see cref="goEvent"/> and the member of <see cref="nodeEvent"/> that are called when a toggle is
    /// chosen.
    /// </summary>
    public string sEvent = "";

    [NotData]
    public Toggle? tgCur;

    [NotData]
    public readonly List<Toggle> lstTg = [];

    /// <summary>
    /// Whether choices are events. Those that are made on an open page before the group's first step are none.
    /// </summary>
    [NotData]
    public bool bStarted;

    [NotData]
    public bool bSendEvent = true;

    readonly List<(Toggle Toggle, Action<object?> Hear)> heard = [];

    public int Count
    {
        get
        {
            Wake();
            return lstTg.Count;
        }
    }

    public Toggle? At(int i) => i >= 0 && i < Count ? lstTg[i] : null;

    public int GetCurIndex() => GetSelection() is { } chosen ? lstTg.IndexOf(chosen) : -1;

    public Toggle? GetSelection()
    {
        Wake();
        return tgCur;
    }

    protected override void OnCreated()
    {
        RecreateCheckList();
        if (Node.IsLive)
            return;

        bStarted = true;
        WhenLive(nameof(TakeNewTabs), TakeNewTabs);
    }

    /// <summary>If the page is hidden before the group's first step, choices are events from then on.</summary>
    protected override void OnDisabled() => bStarted = true;

    /// <summary>
    /// Adds the tabs that are new since a script asked for the group on a page not yet shown. The others keep their
    /// numbers.
    /// </summary>
    void TakeNewTabs()
    {
        StopHearing();
        Collect();
        Hear();
        SetSelection(tgCur.IsAlive() ? tgCur : At(0), false);
    }

    protected override void OnFirstStep()
    {
        // The group was created before its tabs, so their switchers and scripts have missed the first choice.
        Announce(toggle => toggle.Changed.Invoke(toggle.On));
        bStarted = true;
    }

    /// <summary>Adds the toggles of the active children, unless the group has them already.</summary>
    void Collect()
    {
        for (int i = 0; i < Node.ChildCount; i++)
            if (Node.Child(i) is { Active: true } child && child.Get<Toggle>() is { } toggle && !lstTg.Contains(toggle))
                lstTg.Add(toggle);
    }

    /// <summary>Collects the toggles of the active children, and chooses the first.</summary>
    public void RecreateCheckList()
    {
        lstTg.Clear();
        Collect();
        tgCur = At(0);
        Announce(toggle =>
        {
            // Sets the opposite first, as listeners are notified only of changes.
            toggle.On = toggle != tgCur;
            toggle.On = toggle == tgCur;
        });
    }

    /// <summary>
    /// Runs the action for each toggle while the group does not listen to them. The chosen toggle comes last, so that
    /// the page that a script shows for it stays.
    /// </summary>
    void Announce(Action<Toggle> tell)
    {
        StopHearing();
        foreach (var toggle in lstTg.OrderBy(toggle => toggle == tgCur).ToArray())
            tell(toggle);
        Hear();
    }

    /// <summary>Uses these toggles without changing them. The first counts as the chosen one.</summary>
    public void InitCheckList(System.Collections.IEnumerable list)
    {
        Wake();
        WhenLive(nameof(TakeNewTabs), static () => { }); // replaces the call that would take others
        StopHearing();
        lstTg.Clear();
        foreach (object? entry in list)
            if (entry is Toggle toggle)
                lstTg.Add(toggle);
        tgCur = At(0);
        Hear();
    }

    void Hear()
    {
        foreach (var toggle in lstTg)
        {
            Action<object?> hear = _ => OnCheck(toggle);
            toggle.Changed.Add(hear);
            heard.Add((toggle, hear));
        }
    }

    void StopHearing()
    {
        foreach (var (toggle, hear) in heard)
            toggle.Changed.Remove(hear);
        heard.Clear();
    }

    public void SetSelection(Toggle? toggle, bool notify)
    {
        Wake();
        bool before = bSendEvent;
        bSendEvent = before && notify;
        tgCur = toggle;
        HideOther();
        if (toggle.IsAlive())
            toggle.On = true;
        bSendEvent = before;
    }

    public void HideOther()
    {
        for (int i = 0; i < lstTg.Count; i++)
            if (lstTg[i] != tgCur)
                lstTg[i].On = false;
    }

    /// <summary>
    /// Called when a toggle of the group has changed. If it is on now, it becomes the chosen one, and the event is sent.
    /// The chosen toggle is switched on again when it was switched off, which sends the event once more. If
    /// <see cref="goEvent"/> is hidden together with the group, it gets only the last event, when the page shows.
    /// </summary>
    public void OnCheck(Toggle? sender)
    {
        if (!sender.IsAlive())
            return;

        if (sender == tgCur && !sender.On)
        {
            sender.On = true; // the chosen toggle cannot be switched off; this calls OnCheck again
            return;
        }
        if (!sender.On)
            return;

        if (sender != tgCur && lstTg.Contains(sender))
        {
            tgCur = sender;
            HideOther();
        }
        if (!bSendEvent || !bStarted || string.IsNullOrEmpty(sEvent))
            return;

        if (goEvent is { IsLive: true })
            goEvent.Send(sEvent, tgCur);
        else if (goEvent.IsAlive())
            WhenLive(nameof(OnCheck), () => goEvent.Send(sEvent, tgCur));
        if (nodeEvent.IsAlive())
            nodeEvent.OnEventWithParam(sEvent, ScriptUtils.GetParams2(this, tgCur));
    }
}
