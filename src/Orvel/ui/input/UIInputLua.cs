namespace Orvel;

/// <summary>Notifies a script of what is typed into the text box on the same node.</summary>
public sealed class UIInputLua : Component
{
    public string sEventChange = "";
    public string sEventnSubmit = "";
    public UILuaNode? nodeEvent;

    protected override void OnCreated()
    {
        if (Node.Get<TextBox>() is not { } field)
            return;

        field.Changed.Add(_ => nodeEvent?.OnEventWithParam(sEventChange, ScriptUtils.GetParams1(field)));
        field.Submitted.Add(_ => nodeEvent?.OnEventWithParam(sEventnSubmit, ScriptUtils.GetParams1(field)));
    }
}
