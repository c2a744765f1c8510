namespace Orvel;

/// <summary>Notifies a script when the toggle on the same node is switched on or off.</summary>
public sealed class UIToggleLua : Component, IControlListener
{
    public string sEvent = "";
    public UILuaNode? nodeEvent;

    protected override void OnCreated()
    {
        if (Node.Get<Toggle>() is { } toggle)
            toggle.Changed.Add(on => nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams2(on, toggle)));
    }
}
