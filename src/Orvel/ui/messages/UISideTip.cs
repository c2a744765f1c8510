/*
 * Keeps one tip panel, loaded on first use and shared through sInst, and shows one text on it at a
 * time. ShowTip makes sure that the panel exists and can be seen, then ShowTipUI starts the
 * routine that plays "Show", types the text, waits, plays "Hide" and deactivates the node.
 */
namespace Orvel;

/// <summary>Types a short text out at the side of the screen and slides away.</summary>
public sealed class UISideTip : Component
{
    const float HideSeconds = 0.3f;

    public static UISideTip? sInst;

    static UISideTip() => StaticState.Register(() => sInst = null);

    public UILabelTypeWriter? txtwMsg;
    public Animator? antPanel;
    public float fShownSeconds = 3;

    protected override void OnCreated() => sInst = this;

    // Becoming inactive ends the routine that would hide the tip.
    protected override void OnDisabled() => Node.Active = false;

    protected override void OnRemoved()
    {
        if (sInst == this)
            sInst = null;
    }

    public static void MakeSureUIExist()
    {
        if (!sInst.IsAlive() && Scenes.Find("Anchor_Center_Up") is { } anchor)
            sInst = UIFormRes.LoadUIObjectFromBundle("", "UISideTip", anchor)?.Get<UISideTip>();
    }

    /// <summary>Shows a tip, unless the interface is hidden.</summary>
    public static void ShowTip(string text)
    {
        MakeSureUIExist();
        if (!sInst.IsAlive())
            return;

        // The node's own flag is not enough: under an inactive parent it is still not live. The
        // flag is then taken back, or an empty tip would appear once the parent is shown.
        sInst.Node.Active = true;
        if (sInst.IsLive)
            sInst.ShowTipUI(text);
        else
            sInst.Node.Active = false;
    }

    public static void HideUI()
    {
        sInst.Show(false);
    }

    public void ShowTipUI(string text)
    {
        // Otherwise a tip replaced after 2 of its 3 seconds would hide its successor 1 second
        // later.
        StopRoutines();
        Run(crShowTip(text));
    }

    public IEnumerator<Wait> crShowTip(string text)
    {
        UIUtils.PlayAnimator(antPanel, "Show", 0);
        if (txtwMsg.IsAlive())
            txtwMsg.ShowText(text);
        yield return Wait.Seconds(fShownSeconds);
        UIUtils.PlayAnimator(antPanel, "Hide", 0);
        yield return Wait.Seconds(HideSeconds);
        Node.Active = false;
    }
}
