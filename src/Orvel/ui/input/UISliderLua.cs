namespace Orvel;

/// <summary>Notifies a script when the value of the slider on the same node changes.</summary>
public sealed class UISliderLua : Component, IControlListener
{
    public string sEvent = "";
    public UILuaNode? nodeEvent;

    [NotData]
    public Slider? _slider;

    protected override void OnCreated()
    {
        _slider = Node.Get<Slider>();
        _slider?.Changed.Add(value => nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams2(value, _slider)));
    }
}
