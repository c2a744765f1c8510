/*
 * Plays short dialog stories on the dialog form and checks what the player sees, hears and can
 * press. The constructor runs before each test case and supplies the form's template, a Lua class
 * that records its calls, and three dialogs that can be chosen. Story writes the lines of a dialog
 * into NPCDialogConf, Play opens story 1 with them, and Line tells which of them is current. The
 * tests then let time run with Pass and call the form's handlers, so what they expect hangs on the
 * line times, the typing speed and the order of those calls.
 */
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>The screen of story dialogs, with a small template and lines written here.</summary>
public class DialogFormTests : TouchStage
{
    /// <summary>
    /// Paths that begin with "@" start at the root of the form, and "@" alone is the root itself.
    /// Several numbers here return in the tests: the start delay of 0.5 s, the scale 2 of BG, and
    /// the places A and B at x = -100 and 100. Changing one of them changes what those tests must
    /// expect.
    /// </summary>
    const string Form = """
        { "name": "UINPCDialog", "rect": { "anchors": [0, 0, 1, 1] },
          "components": [ { "type": "UILuaNode", "sClassName": "DialogLua" },
            { "type": "UIChildrenSwitcher", "lstSt": [ { "path": "Texts", "state_bits": 1 } ] },
            { "type": "UINPCDialog", "fStartDialogDelay": 0.5, "csHideTexts": "@", "shake": "@Scenery", "nodeLua": "@", "nodeEvent": "@", "sEventCloseFunc": "OnEnd", "csText": "@Texts", "csName": "@Texts/Talk/Names",
              "ttContent": "@Texts/Talk/Text", "ttContentNew": "@Texts/User/Text", "ltxtNameL": "@Texts/Talk/Names/Left", "ttBgContent": "@Back", "togAutoText": "@Auto", "btnSkip": "@Skip", "rimBG": "@BG", "goCenter": "@Center", "rimCenter": "@Center/Picture",
              "plChoices": "@Choices", "uilstChoices": "@Choices/Rows", "uilstPlayerTexPos": "@Places", "uilstPlayerTex": "@Pictures", "mPlayVideo": "@Film", "csSideFace": "@Side", "rimSideFace": "@Side" } ],
          "nodes": [
            { "name": "Scenery", "components": [ { "type": "Shake" } ] },
            { "name": "BG", "scale": [2, 2, 2], "components": [ { "type": "RawImage" } ] },
            { "name": "Places", "components": [ { "type": "UIList", "lstItems": ["@Places/A", "@Places/B"] } ], "nodes": [
              { "name": "A", "pos": [-100, 0, 0], "components": [ { "type": "UIListItem" } ] }, { "name": "B", "pos": [100, 0, 0], "components": [ { "type": "UIListItem" } ] } ] },
            { "name": "Pictures", "components": [ { "type": "UIList" } ], "nodes": [ { "name": "Row", "components": [ { "type": "UIListItem" }, { "type": "RawImage" } ] } ] },
            { "name": "Center", "nodes": [ { "name": "Picture", "components": [ { "type": "RawImage" } ] } ] },
            { "name": "Side", "components": [ { "type": "UIChildrenSwitcher" }, { "type": "RawImage" } ] },
            { "name": "Texts", "components": [ { "type": "UIChildrenSwitcher", "nMaxStates": 5, "lstSt": [ { "path": "User", "state_bits": 1 }, { "path": "Talk", "state_bits": 2 } ] } ], "nodes": [
              { "name": "User", "nodes": [ { "name": "Text", "components": [ { "type": "UITextLocalize" }, { "type": "UILabelTypeWriter" } ] } ] },
              { "name": "Talk", "nodes": [
                { "name": "Names", "components": [ { "type": "UIChildrenSwitcher", "nMaxStates": 3, "lstSt": [ { "path": "Left", "state_bits": 2 } ] } ], "nodes": [ { "name": "Left", "components": [ { "type": "UITextLocalize" } ] } ] },
                { "name": "Text", "components": [ { "type": "UITextLocalize" }, { "type": "UILabelTypeWriter" } ] } ] } ] },
            { "name": "Back", "components": [ { "type": "UITextLocalize" }, { "type": "UILabelTypeWriter" } ] },
            { "name": "Auto", "components": [ { "type": "Toggle" } ] }, { "name": "Skip" }, { "name": "Film", "components": [ { "type": "PlayVideo", "bAutoDestroyOnEnd": false } ] },
            { "name": "Choices", "nodes": [ { "name": "Rows", "components": [ { "type": "UIList" } ], "nodes": [
              { "name": "Row", "components": [ { "type": "UITextLocalize" }, { "type": "UINPCDialogChoiceBtn", "txtText": "@Choices/Rows/Row", "goEvent": "@" } ] } ] } ] } ] }
        """;

    public DialogFormTests()
    {
        Template("UINPCDialog", Form);
        // The calls of these three functions are what Told() reports. OnEnd is reached through
        // sEventCloseFunc in the template, so both names must agree.
        LuaClass("DialogLua", "OnHide", "OnEnd", "Tell");
        GameContext.mClient = new Client();
        // These rows make the three dialogs eligible as choices. Only 101 has the return_op
        // "return", which brings the player back to the choice; after 102 the story goes on with
        // its next line.
        foreach (int id in (int[])[101, 102, 103])
            NPCDialogConf.Instance.mapDlgIndex[id] = new()
            {
                id = id,
                name = $"choice {id}",
                return_op = id == 101 ? "return" : "",
            };
        Story(101, ("Wait", "", 9));
    }

    /// <summary>
    /// Replaces the story that has this id, if there is one. The text of each line is two pages,
    /// "one" and "two": six letters, which take 0.6 s at a textspeed of 10. The "|" between them is
    /// not shown.
    /// </summary>
    static void Story(int id, params (string Op, string Param, float Time)[] lines)
    {
        var group = NPCDialogConf.Instance.mapDCS[id] = new() { idx = id };
        foreach (var (op, param, time) in lines)
            group.lstNode.Add(
                new()
                {
                    op = op,
                    sParam = param,
                    tm = time,
                    text = "one|two",
                    textspeed = 10,
                }
            );
    }

    /// <summary>Opens a dialog with these lines, and begins the first one.</summary>
    UINPCDialog Play(params (string Op, string Param, float Time)[] lines)
    {
        Story(1, lines);
        // SkipAnimationOnShow lets the first line begin at once. Tests that need the time before
        // the first line call InvokeUINPCDlg without it.
        var form = UINPCDialog.InvokeUINPCDlg("idx=1i;SkipAnimationOnShow=1i")!;
        // Reading the record also empties it, so a test sees only the Lua calls made after the
        // opening.
        Told();
        return form;
    }

    /// <summary>
    /// The index of the current line in story 1, or -1 if no line is current. While a chosen dialog
    /// is running, this is still the line of story 1 that offered the choice.
    /// </summary>
    static int Line(UINPCDialog form) =>
        NPCDialogConf.Instance.GetDCSGroupByID(1)!.lstNode.IndexOf(form.lineState.conf!);

    [Fact]
    public void A_text_waits_for_the_continue_button_or_with_auto_text_on_for_its_time()
    {
        var form = Play(("Text", "Flint", 0.5f), ("Text", "", 0.5f), ("Wait", "", 9));
        Assert.Equal("Flint", form.ltxtNameL!.Text);
        Pass(0.2f);
        // After 0.2 s only a part of "one" has been typed. The first press completes that page,
        // and the second goes on to the next one.
        form.OnBtnContinue();
        Assert.Equal("one", form.ttContent!.txtDest!.Text);
        form.OnBtnContinue();
        Pass(5);
        // Without auto text the line stays, though the 5 s are far more than its time of 0.5 s.
        Assert.Equal(("onetwo", 0), (form.ttContent.txtDest.Text, Line(form)));
        form.OnBtnContinue();
        // The second line has an empty parameter, so the name of the first speaker must disappear
        // instead of staying on.
        Assert.Equal((1, false), (Line(form), form.ltxtNameL.Node.Active));

        // Setting the toggle is not enough here: the handler is called as well, to make the form
        // take over its state.
        form.togAutoText!.On = true;
        form.OnToggleAutoText();
        // Typing takes 0.6 s and the line's own time 0.5 s, so the line ends after 1.1 s: not yet
        // at 0.9 s, but before 1.3 s.
        Pass(0.9f);
        Assert.Equal(1, Line(form));
        Pass(0.4f);
        Assert.Equal(2, Line(form));
    }

    [Fact]
    public void A_player_who_is_still_fighting_does_not_turn_the_first_page_at_once_but_all_later_ones()
    {
        var form = Play(("Wait", "", 2), ("Text", "", 9), ("BG", "", 0), ("Text", "", 9), ("Wait", "", 9));
        form.mainButton = Widget<UIMainButton>();
        // The test never calls OnBtnContinue itself. The key must reach it through a click on the
        // form's main button.
        form.mainButton.Node.Add<Button>().Clicked.Add(_ => form.OnBtnContinue());
        Hammer(3.5f);
        Assert.Equal(1, Line(form));
        Hammer(1.5f);
        Assert.Equal(4, Line(form));

        // Presses and releases the space key until the time is over. The loop ends only because
        // Keys and Lift let the clock run on, and Lift stands in the loop header so that each
        // press is a new one.
        void Hammer(float seconds)
        {
            for (float end = Clock.Now + seconds; Clock.Now < end; Lift())
                Keys(Key.Space);
        }
    }

    /// <summary>
    /// The three kinds of line type their text in different places of the form, but must keep the
    /// same time: 0.6 s of typing and 0.5 s of waiting, which lies between the checks at 0.9 s and
    /// 1.3 s.
    /// </summary>
    [Theory]
    [InlineData("Text")]
    [InlineData("UserTalk")]
    [InlineData("BgText")]
    public void With_auto_text_on_a_text_stays_for_its_time_after_it_has_been_typed(string op)
    {
        var form = Play((op, "", 0.5f), ("Wait", "", 9));
        form.bAutomTextLine = true;
        Pass(0.9f);
        Assert.Equal(0, Line(form));
        Pass(0.4f);
        Assert.Equal(1, Line(form));
    }

    [Theory]
    [InlineData(0.2f, 0)] // before the first line, which has words
    [InlineData(0.7f, 1)] // during the first line, which has none
    public void The_story_waits_while_the_player_has_hidden_its_texts(float after, int text)
    {
        // The argument "text" is both the number of waiting lines put in front and the index of
        // the line with words. The form opens with its start delay of 0.5 s, so 0.2 s falls before
        // the first line and 0.7 s falls 0.2 s into the Wait of 0.3 s.
        Story(1, [.. Enumerable.Repeat(("Wait", "", 0.3f), text), ("Text", "Flint", 0.1f), ("Wait", "", 9)]);
        var form = UINPCDialog.InvokeUINPCDlg("idx=1i")!;
        form.bAutomTextLine = true;
        Pass(after);
        form.OnBtnHideTexts();
        Pass(5);
        // Hidden before the first line, the story has no line yet, which gives -1. Hidden during
        // the Wait, it stays at 0, although the rest of that line would have taken only 0.1 s.
        Assert.InRange(Line(form), -1, 0);
        form.OnBtnShowTexts();
        // The text line needs 0.6 s of typing and 0.1 s of its own, so it is still current after
        // 0.5 s. How much of it has been typed differs between the two cases, and therefore only
        // its first letter is compared.
        Pass(0.5f);
        Assert.Equal((text, "Flint"), (Line(form), form.ltxtNameL!.Text));
        Assert.StartsWith("o", form.ttContent!.txtDest!.Text);
    }

    [Theory]
    [InlineData("Mira", "Hello, Mira!")]
    [InlineData("小明", "Hello, 小明!")]
    [InlineData("{0}7{1}", "Hello, {0}7{1}!")]
    public void The_name_of_the_player_stands_in_a_translated_text(string name, string shown)
    {
        // The first row keeps #username# in its translation, so the name has to be put into the
        // translated text. The second row uses {0} as a placeholder; a player whose name contains
        // {0} or {1} must still see it as plain letters.
        const string Rows = "text\tshown\n你好，#username#！\tHello, #username#!\n第{0}关\tStage {0}";
        DirectTranslationMgr.LoadFile(new("DirectTranslation", System.Text.Encoding.UTF8.GetBytes(Rows)));
        UserSelf.Cur!.src = new() { Name = Google.Protobuf.ByteString.CopyFromUtf8(name) };
        Story(1, ("Text", "", 9));
        // Story gives each line the same text, so the one to translate is set afterwards, but
        // before the form opens and reads it.
        NPCDialogConf.Instance.GetDCSGroupByID(1)!.At(0)!.text = "你好，#username#！";
        var form = UINPCDialog.InvokeUINPCDlg("idx=1i;SkipAnimationOnShow=1i")!;
        Pass(5);
        Assert.Equal(shown, form.ttContent!.txtDest!.Text);
    }

    /// <param name="chosen">Whether the player is in a dialog that he has chosen.</param>
    /// <param name="last">The music of the story's last line.</param>
    /// <param name="heard">The music after the player has skipped the story.</param>
    [Theory]
    [InlineData(false, "fair", "fair")]
    [InlineData(true, "fair", "fair")]
    [InlineData(true, "", "kiln")]
    [InlineData(false, "", "market")]
    public void A_skipped_story_leaves_the_music_of_a_story_that_was_heard(bool chosen, string last, string heard)
    {
        foreach (string piece in (string[])["market", "kiln", "fair"])
            LocalFileUtils.CacheFileLocal($"/music/music{piece}.bytes", Zip(($"{piece}.wav", HeardTests.Wave(1))));
        ClientSettings.bMusicOn = true;
        var player = new Node("PubAudioPlayer").Add<GameAudioPlayer>();
        Story(102, ("Wait", "", 9), ("Music", "kiln", 0));
        var form = Play(
            ("Music", "market", 0),
            ("Choice", "102", 0),
            last == "" ? ("Wait", "", 0) : ("Music", last, 0)
        );
        Pass(0.1f);
        if (chosen)
            form.OnBtnChoice((UINPCDialogChoiceBtn)form.uilstChoices!.At(0)!);
        form.OnClose();
        Assert.Equal((heard, 1f), (player.GetCurMusicName(), player.GetMusicVolume()));
        // A story that was closed before its end does not count as seen.
        Assert.False(NPCDialogMgr.Instance.GetDialogStatus(1));
    }

    /// <summary>
    /// The text lines with NoFast still hold after 5 s, although their letters were typed after 0.6
    /// s, because their time is 9 s. BGBlackIn becomes skippable between 0.9 s and 1.1 s, whereas
    /// Choice and Wait can be passed at once.
    /// </summary>
    [Theory]
    [InlineData("Text", ";NoFast", 5, false)]
    [InlineData("UserTalk", "Flint;NoFast", 5, false)]
    [InlineData("BGBlackIn", "", 0.9f, false)]
    [InlineData("BGBlackIn", "", 1.1f, true)]
    [InlineData("Choice", "101", 0, true)]
    [InlineData("Wait", "", 0, true)]
    public void The_continue_button_skips_a_line_only_once_it_may_be_skipped(
        string op,
        string param,
        float after,
        bool passes
    )
    {
        var form = Play((op, param, 9), ("Wait", "", 9));
        Pass(after);
        form.OnBtnContinue();
        Assert.Equal(passes ? 1 : 0, Line(form));
    }

    [Fact]
    public void A_choice_is_offered_until_the_story_goes_on()
    {
        // Dialog 7 has no row in the index and "x" is no number. Both are left out without a gap,
        // so 102 stands in the second row.
        var form = Play(("Choice", "101;7;102;x", 0), ("Wait", "", 9));
        var rows = form.uilstChoices!;
        Assert.Equal("choice 101", ((UINPCDialogChoiceBtn)rows.At(0)!).txtText!.Text);
        Assert.Equal("choice 102", ((UINPCDialogChoiceBtn)rows.At(1)!).txtText!.Text);
        Assert.Equal(2, rows.ActiveCount);
        Assert.True(form.plChoices!.Active);
        ((UINPCDialogChoiceBtn)rows.At(0)!).OnPointerClick(new());
        Assert.Equal((101, false), (form.mDlgRun.mSubRun!.mDlgConf!.idx, form.plChoices.Active));
        form.OnBtnContinue();
        Assert.Equal((0, true), (Line(form), form.plChoices.Active));
        ((UINPCDialogChoiceBtn)rows.At(1)!).OnPointerClick(new()); // dialog 102 has no lines
        Assert.Equal(1, Line(form));
    }

    [Fact]
    public void A_dialog_reports_its_end_once_and_not_after_a_quiet_close()
    {
        Story(1, ("Wait", "", 0.1f));
        var form = UINPCDialog.InvokeUINPCDlg("idx=1i")!;
        // While a dialog is open, a second request gets the same form back instead of opening
        // another one.
        Assert.Same(form, UINPCDialog.InvokeUINPCDlg("idx=101i"));
        // These 0.3 s are less than the start delay, so the dialog is closed before its first
        // line. The two calls of OnClose must still give a single OnEnd.
        Pass(0.3f);
        form.OnClose();
        form.OnClose();
        Pass(0.8f);
        Assert.Equal(((int)UINPCDialog.eLineState.none, $"OnHide, OnEnd {form}"), ((int)form.lineState.mState, Told()));
        Pass(0.5f);
        Assert.False(form.Node.Active);

        UINPCDialog.InvokeUINPCDlg("idx=1i");
        Pass(0.3f);
        // A quiet close hides the form, which still calls OnHide, but it leaves out OnEnd even
        // after 2 s.
        form.OnCloseQuiet();
        Pass(2);
        Assert.Equal("OnHide", Told());
        UINPCDialog.InvokeUINPCDlg("idx=1i");
        // The delay of 0.5 s and the line of 0.1 s are over by now, so the story ends by itself.
        // Its OnEnd shows that the quiet close before has no effect on the next opening.
        Pass(0.8f);
        Assert.Equal($"OnHide, OnEnd {form}", Told());
    }

    [Fact]
    public void A_dialog_that_does_not_exist_ends_at_once()
    {
        Assert.Null(UINPCDialog.InvokeUINPCDlg("idx=9i"));
        Assert.Null(UINPCDialog.InvokeUINPCDlg(null));
        var form = Play(("Wait", "", 9));
        form.OnCloseQuiet();
        Pass(2);
        Told();
        // InvokeUINPCDlg refuses an unknown dialog before a form is shown. Showing the form
        // directly goes round that check, and then the form itself must close and report its end,
        // or a caller would wait for OnEnd forever.
        view.ShowForm(form, 1, new("idx=9i"));
        Pass(0.1f);
        Assert.Equal($"OnHide, OnEnd {form}", Told());
        // Without the view there is nothing to show a form in, so even an existing dialog gives
        // null.
        Engine.DestroyNow(view.Node);
        Assert.Null(UINPCDialog.InvokeUINPCDlg("idx=1i"));
    }

    [Fact]
    public void Dialog_lines_without_the_parameters_they_need_are_passed_without_an_exception()
    {
        string[] all =
        [
            "RoleCreate",
            "RoleMove",
            "RoleAct",
            "RoleDelete",
            "RoleTexCreate",
            "RoleTexMove",
            "RoleTexChange",
            "RoleTexDelete",
            "RoleTalk",
            "UserTalk",
            "SideFaceCreate",
            "SideFaceTalk",
            "SideFaceDelete",
            "Text",
            "BgText",
            "MidTextShow",
            "MidTextHide",
            "BG",
            "BGEffect",
            "BGShake",
            "BGBlackIn",
            "BGBlackOut",
            "BGAlphaOut",
            "BGAlphaIn",
            "BGScale",
            "BGMove",
            "CGShow",
            "CGHide",
            "CGMove",
            "AnmBG",
            "AnmBGAnm",
            "Music",
            "MusicFade",
            "Audio",
            "Choice",
            "PlayVideo",
            "Wait",
            "FGEffect",
            "Unknown",
        ];
        // Each kind of line runs twice, first with no parameter and then with one whose first part
        // is no number, which makes 78 lines. Auto text is switched on below, since lines with
        // words would otherwise wait for the continue button.
        var form = Play([.. all.Select(op => (op, "", 0f)), .. all.Select(op => (op, "a,9,9,9", 0f))]);
        form.bAutomTextLine = true;
        NPCDialogConf.Instance.GetDCSGroupByID(1)!.At(5)!.scriptcall = "Tell";
        Pass(30);
        Assert.True(form.bDlgEnded);
        Assert.StartsWith("Tell ", Told());
        Assert.DoesNotContain(log.Errors, line => line.Contains("Exception"));
    }

    [Fact]
    public void Pictures_of_characters_move_and_turn_grey_while_another_speaks()
    {
        var form = Play(
            ("RoleTexCreate", "Flint,none,0", 0),
            ("RoleTexCreate", "King,none,1", 0),
            ("RoleTexMove", "Flint,1,0.5", 0),
            ("RoleTalk", "King", 0),
            ("RoleTexCreate", "Flint,none,0", 0),
            ("RoleTexDelete", "King", 9)
        );
        // By now Flint has moved from -100 to 100, where King already stands, and King is
        // speaking. That is why both have the same place but only Flint is grey.
        Pass(1);
        var rows = form.uilstPlayerTex!;
        Assert.Equal((100f, 100f), (rows.At(0)!.Node.LocalPosition.X, rows.At(1)!.Node.LocalPosition.X));
        Assert.Equal(
            (form.clTexGray, Color.White),
            (rows.At(0)!.Node.Get<RawImage>()!.Color, rows.At(1)!.Node.Get<RawImage>()!.Color)
        );
        form.OnBtnContinue();
        form.OnBtnContinue();
        Pass(0.2f);
        // Creating Flint a second time puts his picture back at place 0 instead of adding another,
        // and deleting King leaves one row.
        Assert.Equal((1, "Flint", -100f), (rows.ActiveCount, rows.At(0)!.Node.Name, rows.At(0)!.Node.LocalPosition.X));
    }

    [Fact]
    public void A_timed_move_of_a_picture_goes_evenly()
    {
        var form = PlayMove();
        // One frame of 0.01 s moves the picture by 2, so the tolerance of 2.5 allows for a single
        // frame of difference.
        Assert.Equal(-40, form.uilstPlayerTex!.At(0)!.Node.LocalPosition.X, 2.5); // after 0.3 s from -100 to 100
    }

    [Fact]
    public void A_quiet_close_leaves_neither_pictures_nor_a_faded_or_shaking_background_to_the_next_dialog()
    {
        var form = PlayMove();
        form.shake!.StartShake(new(9, 9), 60);
        Pass(0.1f);
        // Makes sure that the shaking has really begun; otherwise the check for the resting place
        // at the end would prove nothing. The shake is set to 60 s, so it cannot have run out by
        // itself.
        Assert.NotEqual(default, form.shake.Node.LocalPosition);
        form.bCloseBGTexAtHideForm = true;
        form.OnCloseQuiet();
        Play(("Wait", "", 9));
        Assert.Equal(0, form.uilstPlayerTex!.ActiveCount);
        Assert.Equal(1, form.rimBG!.Color.A);
        Pass(0.1f);
        Assert.Equal(default, form.shake.Node.LocalPosition);
    }

    /// <summary>Fades the background out, and moves a picture for 0.3 of its 1 s.</summary>
    UINPCDialog PlayMove()
    {
        var form = Play(("RoleTexCreate", "old,none,0", 0), ("BGAlphaOut", "0", 0), ("RoleTexMove", "old,1,1", 9));
        // Small steps stop within a frame of the start of the move, so that the 0.3 s below are
        // counted from there. The limit of 1000 frames keeps a story that is stuck from looping
        // forever, and the assertion after it then fails.
        for (int frame = 0; Line(form) < 2 && frame < 1000; frame++)
            engine.Step(0.01f);
        Assert.Equal(2, Line(form));
        Pass(0.3f, 0.01f);
        return form;
    }

    [Fact]
    public void The_background_moves_from_where_it_was_authored()
    {
        // BG is authored with scale 2 at the origin. The factor 1.5 multiplies that scale and
        // gives 3, and a BGMove without parameters returns to the authored place.
        var form = Play(("BGScale", "1.5", 0), ("BGMove", "30,40,0.5", 1), ("BGMove", "", 9));
        var place = form.rimBG!.Node;
        // No BG line runs in this story, so the test switches the node on itself.
        place.Active = true;
        Pass(0.8f);
        Assert.Equal((new Vector3(3), new Vector3(30, 40, 0)), (place.LocalScale, place.LocalPosition));
        Pass(0.5f);
        Assert.Equal(Vector3.Zero, place.LocalPosition);
    }

    [Fact]
    public void The_background_can_be_animated_carry_a_text_and_fade_back_in()
    {
        Template(
            "Clouds",
            """{ "name": "Clouds", "components": [ { "type": "Animator" }, { "type": "NPCDialogAnmBG", "ant": "@" } ] }"""
        );
        var form = Play(
            ("AnmBG", "Clouds", 0),
            ("BGAlphaOut", "0", 0),
            ("BGAlphaIn", "1", 0),
            ("BgText", "", 0),
            ("AnmBG", "", 9)
        );
        form.rimBG!.Node.Active = true;
        Pass(0.5f);
        Node clouds = form.anmbg!.Node;
        // As the first child, the animated background is drawn behind the rest of the form.
        Assert.Same(clouds, form.Node.Child(0));
        Assert.InRange(form.rimBG.Color.A, 0.1f, 0.9f);
        Pass(2);
        Assert.Equal(1, form.rimBG.Color.A);
        Assert.StartsWith("one", form.ttBgContent!.txtDest!.Text);

        // The text line holds the story until this press. The AnmBG line after it has no name,
        // which removes the background and destroys its node.
        form.OnBtnContinue();
        Pass(0.1f);
        Assert.False(clouds.IsAlive());
    }

    [Fact]
    public void A_line_plays_a_state_of_the_animated_background()
    {
        Template(
            "Clouds",
            """{ "name": "Clouds", "components": [ { "type": "Animator" }, { "type": "NPCDialogAnmBG", "ant": "@" } ] }"""
        );
        // The name of the state contains a comma, at which other lines split their parameter. Here
        // it must be taken whole.
        var form = Play(("AnmBG", "Clouds", 0), ("Wait", "", 1), ("AnmBGAnm", "storm,near", 0), ("Wait", "", 9));
        Pass(0.5f);
        Animator clouds = form.anmbg!.ant!;
        // The template has no states, so they are added while the Wait of 1 s is still running,
        // before the AnmBGAnm line asks for one.
        clouds.States = new("sky", [new AnimatorState("calm", null), new AnimatorState("storm,near", null)]);
        clouds.Play("calm");
        Pass(1);
        Assert.Equal("storm,near", clouds.State);
    }

    [Fact]
    public void A_dialog_that_waits_allocates_nothing()
    {
        Play(("Text", "Flint", 0), ("Wait", "", 9));
        // Typing is over after 0.6 s, and without auto text the line then waits for the player.
        // Only this resting state is measured, not the opening or the typing.
        Pass(6);
        Assert.Equal(0, Steady.Bytes(() => Pass(0.5f)));
    }
}
