namespace Orvel;

/// <summary>Covers the screen while an answer is awaited. A text appears only after <see cref="fEffDelay"/>.</summary>
public sealed class UIWaitBlock : Component
{
    /// <summary>
    /// The last message of one of the two kinds in <see cref="arMsg"/>, and for how many seconds it still lasts.
    /// </summary>
    public sealed class MsgLayer
    {
        public float fTimeRemain;
        public string sText = "";
        public bool bShowEff = true;
    }

    const float AnswerSeconds = 5;

    public static Node? goUI;

    static UIWaitBlock() => StaticState.Register(() => goUI = null);

    public UITextLocalize? ltxtMsg;
    public Node? goEffect;
    public Animator? antEff;

    /// <summary>The render queue of all renderers in the overlay's tree, such as particles.</summary>
    public int nRenderQueue = 3499;

    /// <summary>Seconds before text and effect appear.</summary>
    public float fEffDelay = 1;

    /// <summary>
    /// Index 0 is for messages that were shown with "auto", index 1 for the others. Each kind is hidden on its own.
    /// </summary>
    public readonly MsgLayer[] arMsg = [new(), new()];

    [NotData]
    public bool bIsShowing;

    public static void ShowUI(string msg, bool auto, float dur, bool showeff)
    {
        _MakeSureUIExist();
        if (!goUI.IsAlive())
            return;

        goUI.Active = true;
        goUI.Get<UIWaitBlock>()?.ShowMsg(msg, auto, dur, showeff);
    }

    /// <summary>Covers the screen until the server has answered, for five seconds at most.</summary>
    internal static void AwaitAnswer(string msg) => ShowUI(msg, auto: true, AnswerSeconds, showeff: true);

    /// <summary>Takes all touches for a while and shows nothing.</summary>
    public static void InputBlock(float dur) => ShowUI("", false, dur, false);

    public static void HideUI(bool bAuto)
    {
        if (goUI.IsAlive() && goUI.Active)
            goUI.Get<UIWaitBlock>()?.HideMsg(bAuto);
    }

    static void _MakeSureUIExist()
    {
        if (goUI.IsAlive() || Scenes.Find("Anchor_Center_Up") is not { } anchor)
            return;

        goUI = UIScriptInterface.LoadFromBundle("", "UIWaitBlock", anchor);
        UIUtils.FullScreenProc(goUI?.Get<UiRect>());
    }

    // Becoming inactive ends the routine that would hide the overlay after its delay.
    protected override void OnDisabled()
    {
        if (!bIsShowing)
            Node.Active = false;
    }

    protected override void OnFirstStep() => GameUtils.SetRenderQRecursive(Node, nRenderQueue);

    public void ShowMsg(string msg, bool bAuto, float dur, bool showeff)
    {
        var layer = arMsg[bAuto ? 0 : 1];
        layer.sText = msg;
        layer.fTimeRemain = dur;
        layer.bShowEff = showeff;
        bIsShowing = true; // also while the interface is hidden, where no routine runs
        ltxtMsg.Write("");
        goEffect.Show(false);
        StopRoutines();
        Run(crShow(msg, showeff));
    }

    IEnumerator<Wait> crShow(string msg, bool showeff)
    {
        yield return Wait.Seconds(fEffDelay);
        ltxtMsg.Write(msg);
        if (goEffect.IsAlive())
            goEffect.Active = showeff;
        UIUtils.PlayAnimator(antEff, "Start", 0);
    }

    /// <summary>Ends one kind of waiting. The overlay disappears when the other kind has ended, too.</summary>
    public void HideMsg(bool bAuto) => arMsg[bAuto ? 0 : 1].fTimeRemain = 0;

    protected override void OnStep()
    {
        if (!bIsShowing)
            return;

        arMsg[0].fTimeRemain -= Clock.Delta;
        arMsg[1].fTimeRemain -= Clock.Delta;
        if (arMsg[0].fTimeRemain <= 0 && arMsg[1].fTimeRemain <= 0)
            DoHideUI();
    }

    public void DoHideUI()
    {
        bIsShowing = false;
        arMsg[0].fTimeRemain = arMsg[1].fTimeRemain = 0;
        StopRoutines();
        Run(crHide());
    }

    IEnumerator<Wait> crHide()
    {
        yield return Wait.Seconds(ClientSettings.fWaitBlockDelay);
        Node.Active = false;
    }
}
