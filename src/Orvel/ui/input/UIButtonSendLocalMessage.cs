namespace Orvel;

/// <summary>Forwards the click of a button: calls "OnClick" on the components of this component's node.</summary>
public sealed class UIButtonSendLocalMessage : Component
{
    public const string SEND_MSG = "OnClick";

    /// <summary>To be called by the click event of a button.</summary>
    public void OnBtnClick() => Node.Send(SEND_MSG, required: true);
}
