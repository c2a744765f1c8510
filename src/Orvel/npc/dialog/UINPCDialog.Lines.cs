using Vorn.Lua;

namespace Orvel;

// How lines follow each other: by their time, their text and the player.
public partial class UINPCDialog
{
    const char Pause = '|';
    const float PauseSeconds = 1;
    const float BlackSeconds = 1;
    const int TextsShown = 0;
    const int TextsHidden = 1;

    public enum eLineState
    {
        none,
        run,
        wait_continue,
        end,
    }

    /// <summary>The current line, and how far it has got.</summary>
    public struct DlgLineState
    {
        public eLineState mState;
        public NPCDialogChainScriptLine? conf;
        public float fTimeEllaps;
    }

    /// <summary>Whether text lines end by themselves; otherwise they wait for the player.</summary>
    public bool bAutomTextLine = true;

    /// <summary>The player's switch for <see cref="bAutomTextLine"/>.</summary>
    public Toggle? togAutoText;

    /// <summary>State 1 while the player has hidden the texts. The story waits then.</summary>
    public UIChildrenSwitcher? csHideTexts;
    public Node? plChoices;
    public UIList? uilstChoices;

    /// <summary>The button whose keys turn the pages.</summary>
    [NotForScripts]
    public UIMainButton? mainButton;

    [NotData]
    public DlgLineState lineState;

    /// <summary>
    /// If false, <see cref="OnBtnContinue"/> does nothing: the player can neither speed up the text nor skip the line.
    /// </summary>
    [NotData]
    public bool _AllowFastForwardText = true;

    Action<char>? cbShowChar;

    /// <summary>Whether this dialog has shown a text yet.</summary>
    bool hasText;

    bool AreTextsHidden => csHideTexts is { nLastState: TextsHidden } && csHideTexts.IsAlive();

    protected override void OnStep()
    {
        if (lineState.mState == eLineState.run && !AreTextsHidden && _IsCurStateEnded())
            _AdvanceLine();
    }

    void _StartCurLine()
    {
        if (mDlgRun.GetCurLine() is { } line)
            _SwitchToDlgLine(line);
        else
            OnClose();
    }

    void _AdvanceLine()
    {
        if (lineState.conf?.op == "PlayVideo")
            mPlayVideo.Show(false);
        if (mDlgRun.Advance() is { } line)
            _SwitchToDlgLine(line);
        else
            OnClose();
    }

    void _SwitchToDlgLine(NPCDialogChainScriptLine line)
    {
        // A player who is still fighting must not turn the first page before he has seen it.
        bool isFirstText = IsTextLine(line) && !hasText;
        if (isFirstText && mainButton.IsAlive())
            mainButton.WaitForCalm();
        hasText |= isFirstText;

        lineState = new() { mState = eLineState.run, conf = line };
        _DoLine(line);
        if (line.audio != "")
            AudioInterface.PlaySpeech(line.audio, 1, null);
        if (nodeLua.IsAlive())
            nodeLua.OnEventWithParam(
                line.scriptcall,
                ScriptUtils.GetParams1(new FunctionParamSet(line.scriptcallparams))
            );
        // The operation may have ended the line already. But if the line's script has closed the form, the state is
        // none, and the next line must not follow.
        if (lineState.mState == eLineState.end)
            _AdvanceLine();
    }

    static bool IsTextLine(NPCDialogChainScriptLine line) =>
        line.op is "RoleTalk" or "Text" or "SideFaceTalk" or "UserTalk" or "BgText";

    static bool IsTyping(UILabelTypeWriter? writer) => writer.IsAlive() && writer.IsLive && writer.IsDoing;

    bool _IsCurStateEnded()
    {
        if (lineState.conf is not { } line)
            return true;
        if (
            IsTextLine(line)
            && (!bAutomTextLine || IsTyping(ttContent) || IsTyping(ttContentNew) || IsTyping(ttBgContent))
        )
            return false;
        if (line.op == "Choice")
            return false;
        if (line.op == "PlayVideo" && mPlayVideo != null)
            return mPlayVideo.isEnded;

        lineState.fTimeEllaps += Clock.Delta;
        return lineState.fTimeEllaps >= line.tm;
    }

    /// <summary>
    /// Goes on to the next line, but not during a fade to or from black. If a text is still being typed, shows it up to
    /// its next pause instead. Texts in the middle of the screen are the exception: they are skipped at once.
    /// </summary>
    public void OnBtnContinue()
    {
        if (lineState.mState != eLineState.run || !_AllowFastForwardText || lineState.conf is not { } line)
            return;
        bool isFading = line.op is "BGBlackIn" or "BGBlackOut";
        if (isFading && lineState.fTimeEllaps < BlackSeconds)
            return;

        var writer = IfLive(ttContent) ?? IfLive(ttContentNew) ?? IfLive(ttBgContent);
        if (IsTextLine(line) && writer is { IsDoing: true })
        {
            writer.FastForwardToParagraph();
            lineState.fTimeEllaps = 0;
            return;
        }
        _AdvanceLine();
    }

    static UILabelTypeWriter? IfLive(UILabelTypeWriter? writer) => writer.IsAlive() && writer.IsLive ? writer : null;

    public void OnBtnHideTexts() => csHideTexts.Switch(TextsHidden);

    public void OnBtnShowTexts() => csHideTexts.Switch(TextsShown);

    public void OnToggleAutoText()
    {
        if (togAutoText.IsAlive())
            bAutomTextLine = togAutoText.On;
    }

    /// <summary>
    /// Called by a choice button. Plays the chosen dialog; if that has no lines, the story goes on with its next line.
    /// If the choice was offered within a dialog that was itself chosen, that dialog is not continued afterwards.
    /// </summary>
    public void OnBtnChoice(UINPCDialogChoiceBtn btn)
    {
        plChoices.Show(false);
        if (btn.mConf is not { } choice || NPCDialogConf.Instance.GetDCSGroupByID(choice.id) is not { } conf)
        {
            _AdvanceLine();
            return;
        }
        mDlgRun.StartSubDlg(conf);
        _StartCurLine();
    }

    /// <summary>Offers the dialogs that the parameters name. If there are none, the line ends at once.</summary>
    void _ShowChoices(in Params p)
    {
        if (!uilstChoices.IsAlive())
            return;

        var rows = new List<DialogIndex>();
        for (int i = 0; i < p.Count; i++)
        {
            if (NPCDialogConf.Instance.GetDlgIndex(p.Int(i)) is not { } row)
                LogMgr.LogWarning(
                    LogMgr.LOG_FUNCTION,
                    $"Dialog {mDlgRun.mDlgConf?.idx} offers a dialog without row:{p[i]}"
                );
            else if (DialogRunUtils.CheckDialogCondition(row))
                rows.Add(row);
        }
        if (rows.Count == 0)
        {
            lineState.mState = eLineState.end;
            return;
        }

        plChoices.Show(true);
        uilstChoices.Rows(rows.Count);
        for (int i = 0; i < rows.Count; i++)
            if (uilstChoices.At(i) is UINPCDialogChoiceBtn button)
                button.ShowChoice(rows[i]);
    }

    void _OnShowChar(char shown)
    {
        if (shown != Pause)
            return;

        if (ttContent.IsAlive())
            ttContent.fSpecWaitSec = PauseSeconds;
        if (ttContentNew.IsAlive())
            ttContentNew.fSpecWaitSec = PauseSeconds;
    }
}
