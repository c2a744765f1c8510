namespace Orvel;

/// <summary>Plays a sound when its node is clicked, or becomes active or inactive.</summary>
/// <remarks>
/// The components of a node are told of a click in their order. If the click hides the node, or opens or closes a
/// popup, this component has to stand before the button. Otherwise the click is silent, or two sounds are heard.
/// </remarks>
public sealed class UIAudioEvent : Component, IPointerClick
{
    public enum Trigger
    {
        OnClick = 0,
        OnEnable = 1,
        OnDisable = 2,
    }

    public string sAudioEvent = "";
    public Trigger trigger;
    public float volume = 1;
    public bool mIsOver;

    public bool canPlay => Active;

    public void OnPointerClick(PointerEvent eventData)
    {
        if (canPlay)
            PlayOn(Trigger.OnClick);
    }

    protected override void OnEnabled() => PlayOn(Trigger.OnEnable);

    protected override void OnDisabled() => PlayOn(Trigger.OnDisable);

    void PlayOn(Trigger now)
    {
        if (trigger == now && sAudioEvent != "")
            GameAudioMgr.Instance.Trigger(sAudioEvent, volume, 0, "", false, Vector3.Zero, false);
    }
}
