namespace Orvel;

// Dialogs, spoken lines and the entrance of a boss.
public partial class UIBattle
{
    /// <summary>Seconds from the end of a dialog until the battle goes on.</summary>
    const float DialogAftermath = 0.5f;

    /// <summary>
    /// What is still to be done after a dialog has closed. It is kept apart from the form, which may already play the
    /// next dialog by then.
    /// </summary>
    readonly record struct DialogEnd(FunctionParamSet? Options, bool ChangedMusic, Battle.Story? Holder);

    /// <summary>
    /// The holder of the battle while a dialog plays; null if none does. The form cannot be the holder, as it may play
    /// the next dialog before the hold of the previous dialog has ended.
    /// </summary>
    internal Battle.Story? DialogHolder { get; private set; }

    /// <summary>Loaded for the first dialog and kept; null again after <see cref="CloseNPCDialog"/>.</summary>
    public UINPCDialog? mUINPCDlg { get; private set; }

    /// <summary>Null while no boss is being shown.</summary>
    public UIBattleBossWarn? mUIBossWarn { get; private set; }

    /// <summary>Loaded for the first boss and kept.</summary>
    UIBattleBossWarn? bossWarningView;

    /// <summary>
    /// Plays a story dialog, if the battle has the flag "FirstTime" or the option "Always" is set, and no other dialog
    /// plays. The battle is paused meanwhile, or only held with the option "Pause=0". The option "SceneEvent" is a
    /// scene event for which the stage may wait: it is raised after the dialog, or at once if none is played.
    /// </summary>
    public UINPCDialog? InvokeUINPCDlg(int dlg_id, object? ofps)
    {
        if (mBattle == null)
            return null;

        var fps = FunctionParamSet.AutoConvertFrom(ofps) ?? new();
        fps.Set("Pause", fps.SafeI("Pause", 1));
        fps.Set("idx", dlg_id);
        // Options that are not set here keep their values from the previous dialog, whose event must not be raised
        // again.
        fps.Set("SceneEvent", fps.SafeI("SceneEvent", 0));
        fps.Set("SceneEventParam", fps.SafeI("SceneEventParam", 0));

        bool known = NPCDialogConf.Instance.GetDCSGroupByID(dlg_id) != null;
        if (!known)
            LogMgr.LogWarning(LogMgr.LOG_FUNCTION, $"Dlg id not exist:{dlg_id}");
        bool wanted = fps.SafeI("Always", 0) != 0 || mBattle.mFps.SafeI("FirstTime", 0) != 0;
        if (!known || !wanted || IsNPCDialogActive() || FindDialogForm() is not { } form)
        {
            _FinishDlgNotify(fps);
            return null;
        }

        mUINPCDlg = form;
        form.goEvent = Node;
        form.sEventCloseFunc = nameof(OnFinishNPCDialog);
        EndHoldOfDialog(); // of the dialog that this one replaces
        var holder = DialogHolder = new(mBattle);
        ShowForm(form, 1, fps);
        if (fps.SafeI("Pause", 1) == 1)
            mBattle.PauseFor(holder);
        mBattle.HoldLogicFor(holder);
        mLuaUIBattle?.OnEventWithParam("OnBattlePause", ScriptUtils.GetParams1(true));
        return form;
    }

    UINPCDialog? FindDialogForm()
    {
        if (mUINPCDlg.IsAlive())
            return mUINPCDlg;
        return UIFormRes.LoadUIObjectFromBundle("", "UINPCDialog", trAnchorFormModal)?.Get<UINPCDialog>();
    }

    void _FinishDlgNotify(FunctionParamSet fps) =>
        mBattle?.InvokeSceneEvent(fps.SafeI("SceneEvent", 0), fps.SafeI("SceneEventParam", 0));

    public bool IsNPCDialogActive() => mUINPCDlg.IsAlive() && mUINPCDlg.IsLive && !mUINPCDlg.bDlgEnded;

    /// <summary>
    /// Whether a dialog plays. Also true while another form covers it, because it comes back when that one closes.
    /// </summary>
    bool IsNPCDialogOpen =>
        mUINPCDlg.IsAlive() && !mUINPCDlg.bDlgEnded && (mUINPCDlg.IsLive || stkModal1.Contains(mUINPCDlg));

    /// <summary>
    /// Closes the dialog that plays. Its event is raised and the battle goes on, as after its last line. The next
    /// dialog gets a new form.
    /// </summary>
    public void CloseNPCDialog()
    {
        var form = mUINPCDlg;
        if (!form.IsAlive())
            return;

        mUINPCDlg = null;
        if (!form.bDlgEnded)
        {
            form.OnCloseQuiet();
            OnFinishNPCDialog(form);
        }
        Run(crDiscard(form));
    }

    static IEnumerator<Wait> crDiscard(UINPCDialog form)
    {
        yield return Wait.Seconds(form.fWaitFormClose);
        Engine.Destroy(form.Node);
    }

    /// <summary>Called by the form when its dialog has closed.</summary>
    public void OnFinishNPCDialog(UINPCDialog? uidlg)
    {
        FunctionParamSet? options = null;
        if (uidlg?.mFps is { } merged)
        {
            options = new();
            options.MergeFrom(merged);
        }
        Battle.Story? holder = null;
        if (!IsNPCDialogOpen) // a script may call this while a dialog plays
        {
            holder = DialogHolder;
            DialogHolder = null;
        }
        var end = new DialogEnd(options, uidlg is { bHasChangedMusic: true }, holder);
        GameContext.mEngineFramework?.StartRoutine(crFinishNPCDialog(end)); // this screen may go inactive meanwhile
    }

    /// <summary>
    /// Ends the hold of a dialog whose form is gone without having closed, and calls <see cref="Battle.StartAfter"/>.
    /// </summary>
    void LetGoOfLostDialog()
    {
        if (DialogHolder is not { } lost || IsNPCDialogOpen)
            return;

        EndHoldOfDialog();
        mBattle?.StartAfter(lost);
    }

    void EndHoldOfDialog()
    {
        if (DialogHolder != null)
            mBattle?.EndHolds(DialogHolder);
        DialogHolder = null;
    }

    IEnumerator<Wait> crFinishNPCDialog(DialogEnd end)
    {
        var stage = mBattle?.mStartParam;
        yield return Wait.Seconds(DialogAftermath);
        if (mBattle is not { IsReleased: false } battle)
            yield break;

        if (end.Holder != null)
            battle.EndHolds(end.Holder);
        battle.StartAfter(end.Holder);
        bool nextPlays = IsNPCDialogActive();
        if (end.ChangedMusic && !nextPlays)
            GameAudioSettings.Instance.ApplyAudioSetting();
        if (end.Options != null && battle.mStartParam == stage) // the next stage may have been built by now
            _FinishDlgNotify(end.Options);
        if (!nextPlays)
            mLuaUIBattle?.OnEventWithParam("OnBattlePause", ScriptUtils.GetParams1(false));
    }

    /// <summary>
    /// Has a character say a line of the dialog group <paramref name="dlgidx"/>, picked at random by the probabilities
    /// of the lines. If these add up to less than 1, the character may stay silent.
    /// </summary>
    public void ShowPlayerDialog(PlayerObj? npc, int dlgidx)
    {
        if (!npc.IsAlive() || NPCDialogConf.Instance.GetBattleDlgByID(dlgidx) is not { } group)
            return;

        float drawn = Rng.Value;
        float sum = 0;
        for (int i = 0; i < group.lstNode.Count; i++)
        {
            sum += group.lstNode[i].prob;
            if (sum < drawn)
                continue;

            Say(npc, group.lstNode[i]);
            return;
        }
    }

    static void Say(PlayerObj npc, in NPCBattleDlgNode line)
    {
        if (!string.IsNullOrEmpty(line.text))
            npc.ShowDialogText(line.text, line.texttime, line.bgtype);
        if (!string.IsNullOrEmpty(line.audio))
            GameAudioPlayer.GetCurrent()?.PlaySound(line.audio, line.audiov, line.audiop, null);
    }

    /// <summary>Starts the stage's boss music. The parameters have no effect.</summary>
    public void ShowBossWarning(int durationMS, object? ofps)
    {
        if (Battle.Cur is not { SceneConf.MusicBoss: { Length: > 0 } music } battle)
            return;
        if (GameAudioPlayer.GetCurrent() is not { } player)
            return;

        player.PlayMusic(music, false);
        player.SetMusicVolume(battle.GetMusicVolume());
    }

    /// <summary>
    /// Shows the entrance of a boss, and holds the battle meanwhile. If another boss is still being shown, his entrance
    /// ends, and its scene event is raised.
    /// </summary>
    public void ShowBossDetailUI(string sParams)
    {
        CBBossWarnClose(mUIBossWarn);
        var fps = new FunctionParamSet(sParams);
        if (!bossWarningView.IsAlive())
            bossWarningView = LoadBossWarning();
        mUIBossWarn = bossWarningView;
        if (mUIBossWarn is not { } warning)
            return;

        warning.mCallBack = CBBossWarnClose;
        warning.Show(true);
        warning.ShowContent(fps);
    }

    UIBattleBossWarn? LoadBossWarning()
    {
        if (UIFormRes.LoadUIObjectFromBundle("", "UIBossAppear", trAnchorForm) is not { } made)
            return null;

        made.Active = true;
        made.LocalPosition = Vector3.Zero;
        made.LocalScale = Vector3.One;
        return made.Get<UIBattleBossWarn>();
    }

    /// <summary>Hides the entrance of a boss whose stage is being left, without raising its scene event.</summary>
    internal void HideBossWarning()
    {
        if (mUIBossWarn.IsAlive())
            mUIBossWarn.mCallBack = null;
        mUIBossWarn.Show(false);
        mUIBossWarn = null;
    }

    public void CBBossWarnClose(UIBattleBossWarn? uibw)
    {
        int ev = uibw?.fps?.SafeI("Event", 0) ?? 0;
        if (ev != 0 && mBattle is { IsReleased: false } battle)
            battle.InvokeSceneEvent(ev, 0);
        mUIBossWarn = null;
    }

    public void HideComponentsForStory() => ShowForStory(false);

    public void ShowComponentsForStory() => ShowForStory(true);

    void ShowForStory(bool on)
    {
        mUISkill.Show(on);
        SelfHP.Show(on);
        plDropItem.Show(on);
    }
}
