namespace Orvel;

/// <summary>The screen that plays a story dialog: shows its figures, pictures and texts.</summary>
public sealed partial class UINPCDialog : UIForm
{
    const string Template = "UINPCDialog";
    const float QuietMusic = 0.3f;
    const float SkipDelay = 4;
    const float EmptyDelay = 0.01f;

    /// <summary>
    /// The dialog screen that <see cref="InvokeUINPCDlg"/> made last. A battle's HUD has a screen of its own.
    /// </summary>
    public static UINPCDialog? Cur;

    static UINPCDialog() => StaticState.Register(() => Cur = null);

    public readonly NPCDialogRun mDlgRun = new();
    public bool bFullScreen;
    public bool bCloseBGTexAtHideForm;

    /// <summary>Seconds before the first line, while the screen opens.</summary>
    public float fStartDialogDelay = 1;
    public float fWaitFormClose = 1;

    /// <summary>Plays "Show" and "Hide".</summary>
    public Animator? antMain;
    public Node? btnSkip;

    /// <summary>The screen's script: lines may call it.</summary>
    public UILuaNode? nodeLua;

    /// <summary>Its script gets the event <see cref="sEventCloseFunc"/> from <see cref="OnClose"/>.</summary>
    public UILuaNode? nodeEvent;

    /// <summary>Gets the message <see cref="sEventCloseFunc"/> from <see cref="OnClose"/>.</summary>
    public Node? goEvent;
    public string sEventCloseFunc = "";
    public bool bClearUIOnClose = true;

    /// <summary>
    /// Whether a line has ever changed the music or its volume on this screen. If so, the HUD returns to the scene's
    /// own music and its usual volume after a dialog.
    /// </summary>
    [NotData]
    public bool bHasChangedMusic;

    [NotData]
    public bool bDlgEnded;

    Routine? opening;
    Routine? offeringSkip;

    /// <summary>
    /// Plays the story dialog whose id is the option "idx". If the screen is already playing a dialog, that one
    /// continues instead. Null when there is no such dialog, or no view to show it on.
    /// </summary>
    public static UINPCDialog? InvokeUINPCDlg(object? ofps)
    {
        if (FunctionParamSet.AutoConvertFrom(ofps) is not { } fps || UIView.Cur is not { } view)
            return null;
        if (NPCDialogConf.Instance.GetDCSGroupByID(fps.SafeI("idx", 0)) == null)
            return null;

        if (!Cur.IsAlive())
            Cur = UIFormRes.LoadUIObjectFromBundle(Template, Template, view.trAnchorFormModal)?.Get<UINPCDialog>();
        UIScriptInterface.ShowForm(Cur, 1, fps);
        return Cur;
    }

    public override void _OnAwake()
    {
        cbShowChar = _OnShowChar;
        if (rimCenter.IsAlive())
            _vOriCenterPicLocalPos = rimCenter.Node.LocalPosition;
        if (!rimBG.IsAlive())
            return;

        _fOriTexBGScale = rimBG.Node.LocalScale.Y;
        _vOriTexBGLocalPos = rimBG.Node.LocalPosition;
        rimBG.Show(false);
    }

    public override void _OnShow(FunctionParamSet? fps)
    {
        base._OnShow(fps);
        fps ??= new();
        fps.Set("FullScreen", bFullScreen);
        bDlgEnded = false;
        hasText = false;
        var conf = NPCDialogConf.Instance.GetDCSGroupByID(fps.SafeI("idx", 0));
        LogMgr.Log(LogMgr.LOG_FUNCTION, $"StartDlg:{fps}");
        if (conf is not { Count: > 0 })
        {
            opening = Run(After(EmptyDelay, OnClose));
            return;
        }

        _ResetLayout();
        bClearUIOnClose = fps.SafeI("ClearUIOnClose", 1) == 1;
        fWaitFormClose = fps.SafeF("WaitFormClose", 1);
        _ClearUI();
        mDlgRun.StartFresh(conf);
        if (fps.SafeI("SkipAnimationOnShow", 0) == 1)
        {
            UIUtils.PlayAnimator(antMain, "Show", 1);
            _StartCurLine();
        }
        else
        {
            antMain.PlayState("Show");
            opening = Run(crBegin());
        }
        if (ChangesMusicVolume(fps))
            SetMusicVolume(QuietMusic);
        if (mainButton.IsAlive())
            mainButton.DelaysClicks = Battle.Cur != null; // in the lobby, nobody is still fighting
        btnSkip.Show(false);
        if (btnSkip.IsAlive() && fps.SafeI("AllowSkip", 1) == 1)
            offeringSkip = Run(After(SkipDelay, () => btnSkip.Show(true)));
    }

    IEnumerator<Wait> crBegin()
    {
        yield return Wait.Seconds(fStartDialogDelay);
        while (AreTextsHidden)
            yield return Wait.Frame;
        _StartCurLine();
    }

    static IEnumerator<Wait> After(float seconds, Action then)
    {
        yield return Wait.Seconds(seconds);
        then();
    }

    static bool ChangesMusicVolume(FunctionParamSet? fps) => (fps?.SafeI("AutoChangeMusicVolume", 1) ?? 1) == 1;

    /// <summary>Sets the music to a fraction of the volume that the current mode gives it.</summary>
    static void SetMusicVolume(float share) =>
        AudioInterface.SetMusicVolume(share * (GameContext.curGameMode?.GetMusicVolume() ?? 1));

    /// <summary>
    /// Ends the dialog, and notifies <see cref="goEvent"/> and <see cref="nodeEvent"/>. Does nothing when the dialog
    /// has already ended.
    /// </summary>
    public void OnClose()
    {
        if (bDlgEnded)
            return;

        bDlgEnded = true;
        _PlaySkippedMusic();
        _ReleaseCast();
        UIScriptInterface.HideForm(this);
        this.Tell(sEventCloseFunc, goEvent, nodeEvent);
    }

    /// <summary>Ends the dialog without the event of <see cref="OnClose"/>.</summary>
    public void OnCloseQuiet()
    {
        bDlgEnded = true;
        UIScriptInterface.HideForm(this);
    }

    public override void _OnHide()
    {
        opening?.Stop();
        offeringSkip?.Stop();
        _ReleaseCast();
        mPlayVideo.Show(false);
        if (nodeLua.IsAlive())
            nodeLua.OnEvent("OnHide");
        AudioInterface.StopSpeech();
        lineState.mState = eLineState.none;
        base._OnHide();
        if (ChangesMusicVolume(mFps))
            SetMusicVolume(1);
    }

    public override IEnumerator<Wait> crHide()
    {
        if (bClearUIOnClose)
            _ClearUI();
        mDlgRun.Clear();
        antMain.PlayState("Hide");
        yield return Wait.Seconds(fWaitFormClose);
        EndHide();
    }
}
