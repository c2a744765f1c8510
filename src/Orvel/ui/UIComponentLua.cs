namespace Orvel;

/// <summary>
/// Notifies a script when the node starts, steps, or becomes active or inactive. The template names the members to
/// call.
/// </summary>
public sealed class UIComponentLua : Component
{
    public LuaNode? nodeEvent;
    public string sEventStart = "";
    public string sEventUpdate = "";
    public string sEventLateUpdate = "";
    public string sEventOnEnable = "";
    public string sEventOnDisable = "";
    public string sEventOnScrollView = "";

    protected override void OnFirstStep() => Tell(sEventStart);

    protected override void OnStep() => Tell(sEventUpdate);

    protected override void OnLateStep() => Tell(sEventLateUpdate);

    protected override void OnEnabled() => Tell(sEventOnEnable);

    protected override void OnDisabled() => Tell(sEventOnDisable);

    /// <summary>To be called by the <see cref="ScrollView.Changed"/> event of a scroll view.</summary>
    public void OnScrollView() => Tell(sEventOnScrollView);

    void Tell(string member)
    {
        if (member != "" && nodeEvent.IsAlive())
            nodeEvent.OnEvent(member);
    }
}
