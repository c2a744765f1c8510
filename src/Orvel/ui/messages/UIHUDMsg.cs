namespace Orvel;

/// <summary>A coloured line on a background, gone after a while.</summary>
public sealed class UIHUDMsg : Component
{
    const float Seconds = 3;
    static readonly Vector2 margin = new(20, 40);

    public Node? goPl;
    public UITextLocalize? ltxtMsg;

    /// <summary>A plain block of 1 × 1, scaled to the text.</summary>
    public Image? imMsgBG;

    Routine? showing;

    // Becoming inactive ends the routine that would hide the panel.
    protected override void OnDisabled() => goPl.Show(false);

    protected override void OnRemoved() => HUDInfo.Instance.OnUIDestroy();

    public void ShowMsg(HUDInfo.InfoMsg msg)
    {
        showing?.Stop();
        showing = Run(crShowMsg(msg));
    }

    IEnumerator<Wait> crShowMsg(HUDInfo.InfoMsg msg)
    {
        GameAudioMgr.Instance.TriggerSimple("System_Notis");
        if (ltxtMsg.IsAlive() && imMsgBG.IsAlive())
        {
            if (goPl.IsAlive())
                goPl.Active = true;
            ltxtMsg.Text = msg.sMsg;
            ltxtMsg.Color = msg.color;
            var scale = ltxtMsg.Node.LocalScale;
            var size = ltxtMsg.Rect.Rect.Size * new Vector2(scale.X, scale.Y) + margin;
            imMsgBG.Node.LocalScale = new(size, 1);
        }
        yield return Wait.Seconds(Seconds);
        if (goPl.IsAlive())
            goPl.Active = false;
    }
}
