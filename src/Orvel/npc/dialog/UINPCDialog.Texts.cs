namespace Orvel;

// The texts: names on their plates, and lines that are typed out.
public partial class UINPCDialog
{
    const int NoName = 0;
    const int NameLeft = 1;
    const int NameRight = 2;
    const int TalkBox = 0;
    const int NarrationBox = 1;
    const int OpeningBox = 2;
    const int UserPanel = 0;
    const int TalkPanel = 1;
    const int MiddlePanel = 2;
    const int NoPanel = 3;
    const int BackPanel = 4;
    const string UserMacro = TranslationPattern.UserMacro;
    const string NoFast = "NoFast";

    /// <summary>The name plate. Its states: no name, on the left, on the right.</summary>
    public UIChildrenSwitcher? csName;
    public UITextLocalize? ltxtNameL;
    public UITextLocalize? ltxtNameR;
    public UITextLocalize? ltxtUserNameL;

    /// <summary>
    /// The box behind the texts. Its states: for talk, for narration, and the one in which the screen opens.
    /// </summary>
    public UIChildrenSwitcher? csBg;

    /// <summary>
    /// The text panel. Its states: the player's own line, talk or narration, a text in the middle, none, a text on the
    /// background.
    /// </summary>
    public UIChildrenSwitcher? csText;

    /// <summary>Types "RoleTalk", "SideFaceTalk" and "Text".</summary>
    public UILabelTypeWriter? ttContent;

    /// <summary>Types "UserTalk".</summary>
    public UILabelTypeWriter? ttContentNew;

    /// <summary>Types "MidTextShow".</summary>
    public UILabelTypeWriter? ttMidContent;

    /// <summary>Types "BgText".</summary>
    public UILabelTypeWriter? ttBgContent;

    void _ResetLayout()
    {
        csBg.Switch(OpeningBox);
        ttContent?.SetParagraphChar("|");
        ttContentNew?.SetParagraphChar("|");
        plChoices.Show(false);
        csSideFace.Show(false);
        goCenter.Show(false);
        mPlayVideo.Show(false);
        for (int i = 0; trBGSwitchParent.IsAlive() && i < trBGSwitchParent.ChildCount; i++)
            trBGSwitchParent.Child(i).Active = false;
        csText.Switch(NoPanel);
        OnBtnShowTexts(); // the player may have hidden them in the last dialog
        if (shake.IsAlive())
            shake.StartShake(default, 0); // ends a shake of the last dialog
        if (!togAutoText.IsAlive())
            return;

        togAutoText.On = false;
        bAutomTextLine = false;
    }

    void _ClearUI()
    {
        _AllowFastForwardText = true;
        sCurFocusName = "";
        Empty(ttContent);
        Empty(ttMidContent);
        Empty(ttBgContent);
        ltxtNameL.Write("");
        ltxtNameR.Write("");
        csName.Switch(NoName);
        if (bCloseBGTexAtHideForm)
            _ClearBG();
        _SetAnmBG("");
    }

    void Empty(UILabelTypeWriter? writer)
    {
        if (!writer.IsAlive())
            return;

        writer.ShowText("");
        writer.FastForwardToEnd();
        writer.CBShowChar = cbShowChar;
    }

    static string ConvertMacroInDialogText(string text) =>
        text.Contains('#') ? text.Replace(UserMacro, UserSelf.Cur?.GetName()) : text;

    static void Type(UILabelTypeWriter? writer, string text, float speed)
    {
        if (!writer.IsAlive())
            return;

        writer.nCharPerSec = Math.Max((int)MathF.Round(speed), 1);
        writer.ShowText(text);
    }

    static void TypeIfShown(UILabelTypeWriter? writer, NPCDialogChainScriptLine line) =>
        Type(IfLive(writer), ConvertMacroInDialogText(line.text), line.textspeed);

    static void WriteIfShown(UITextLocalize? label, string name)
    {
        if (label.IsAlive() && label.IsLive)
            label.Text = name;
    }

    void Focus(string name)
    {
        sCurFocusName = name;
        RefreshTexFocusSwitch();
    }

    void _RoleTalk(in Params p)
    {
        var line = p.Line;
        csBg.Switch(TalkBox);
        csText.Switch(TalkPanel);
        csName.Switch(
            _FindRole(p[0]) is not { } row ? NoName
            : row.Node.Position.X <= 0 ? NameLeft
            : NameRight
        );
        _AllowFastForwardText = p[1] != NoFast;
        WriteIfShown(ltxtNameL, p[0]);
        WriteIfShown(ltxtNameR, p[0]);
        Type(ttContent, ConvertMacroInDialogText(line.text), line.textspeed);
        Type(ttContentNew, "", line.textspeed);
        Focus(p[0]);
    }

    void _UserTalk(in Params p)
    {
        var line = p.Line;
        csText.Switch(NoPanel); // so that the panel appears again, even after another "UserTalk"
        csText.Switch(UserPanel);
        csName.Switch(NoName);
        csBg.Switch(TalkBox);
        _AllowFastForwardText = p[1] != NoFast;
        WriteIfShown(ltxtUserNameL, p[0]);
        Type(ttContent, "", line.textspeed);
        Type(ttContentNew, ConvertMacroInDialogText(line.text), line.textspeed);
        Focus(p[0]);
    }

    void _SideFaceTalk(in Params p)
    {
        var line = p.Line;
        csName.Switch(NameLeft);
        csText.Switch(TalkPanel);
        csBg.Switch(TalkBox);
        _AllowFastForwardText = p[0] != NoFast;
        WriteIfShown(ltxtNameL, sSideFaceName);
        TypeIfShown(ttContent, line);
        TypeIfShown(ttContentNew, line);
        Focus(sSideFaceName);
    }

    void _Narrate(in Params p)
    {
        var line = p.Line;
        csBg.Switch(NarrationBox);
        csText.Switch(TalkPanel);
        csName.Switch(p[0] == "" ? NoName : NameLeft);
        if (p[0] != "")
            WriteIfShown(ltxtNameL, p[0] == UserMacro ? ConvertMacroInDialogText(UserMacro) : p[0]);
        _AllowFastForwardText = !line.sParam.Contains(NoFast, StringComparison.Ordinal);
        TypeIfShown(ttContent, line);
        TypeIfShown(ttContentNew, line);
        Focus("");
    }

    void _ShowPlainText(int panel, UILabelTypeWriter? writer, NPCDialogChainScriptLine line)
    {
        csText.Switch(panel);
        TypeIfShown(writer, line);
        Focus("");
    }
}
