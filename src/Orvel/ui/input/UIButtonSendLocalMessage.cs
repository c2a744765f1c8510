namespace Orvel;

/// <summary>Passes a button's click on to the components on the same node.</summary>
public sealed class UIButtonSendLocalMessage : Component
{
    public const string SEND_MSG = "OnClick";

    /// <summary>For the button's click.</summary>
    public void OnBtnClick() => Node.Send(SEND_MSG, required: true);
}
