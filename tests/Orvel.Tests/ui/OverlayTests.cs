/*
 * Tests drive the overlays through their static entry points and read the result from the live
 * node tree. A test first registers a JSON template under the overlay's name, then calls the
 * static Show method, which builds the node below a modal anchor, and finally lets time run with
 * Pass where a delay matters. The overlays keep their current instance in static members, so the
 * tests also check that destroying a node empties them. The covers, the background and the notch
 * are built directly from nodes instead of templates.
 */
namespace Orvel.Tests;

/// <summary>What lies over the screens: questions, waiting, a lost connection, covers, tips.</summary>
public class OverlayTests : UiStage
{
    /// <summary>
    /// The two dollar signs make doubled braces the holes, so the single braces stay plain JSON.
    /// </summary>
    static string Label(string name) => $$"""{ "name": "{{name}}", "components": [ { "type": "UITextLocalize" } ] }""";

    static readonly string Box = $$"""
        { "name": "UIMessageBox", "components": [ { "type": "UIMessageBox", "ltxtTitle": "@Title", "ltxtMsg": "@Msg", "ltxtExtraTip": "@Tip",
            "ltxtLeftNo": "@No", "ltxtRightYes": "@Yes", "plOPYesNo": "@YesNo", "plOPOK": "@OK" } ],
          "nodes": [ {{Label("Title")}}, {{Label("Msg")}}, {{Label("Tip")}}, {{Label("No")}}, {{Label(
            "Yes"
        )}}, { "name": "YesNo" }, { "name": "OK" } ] }
        """;

    /// <summary>
    /// Goes through mInstance at each call, so it reads the box that is current then, and it needs
    /// one to be open.
    /// </summary>
    string Text(string path) => UIMessageBox.mInstance!.Node.Find(path)!.Get<UITextLocalize>()!.Text;

    [Fact]
    public void A_question_shows_its_options_and_is_answered_once()
    {
        Template("UIMessageBox", Box);
        var answers = new List<string>();
        // Title and result are joined, so one string tells which question was answered and how:
        // "b2" is question b answered with No.
        void Hear(UIMessageBox.Message message) => answers.Add($"{message.title}{message.result}");
        UIMessageBox.ShowMessageCS("a", "one|two", Hear, "OPStyle=ok;Yes=好;ExtraTip=tip");
        var box = UIMessageBox.mInstance!;
        Assert.Equal(view.trAnchorFormModal, box.Node.Parent);
        // The bar in the message text stands for a line break.
        Assert.Equal("one\ntwo", Text("Msg"));
        Assert.Equal("tip", Text("Tip"));
        Assert.Equal("好", Text("Yes"));
        Assert.Equal("否", Text("No"));
        Assert.Equal((true, false), (box.plOPOK!.Active, box.plOPYesNo!.Active));

        UIMessageBox.ShowMessageCS("b", "", Hear, null); // replaces the first one
        // The style and the button text of question a must not leak into b: without options the
        // yes/no pair and the default word are back.
        Assert.Equal((false, true, "是"), (box.plOPOK.Active, box.plOPYesNo.Active, Text("Yes")));
        box.OnBtnNo();
        // A single answer also proves that question a, replaced while open, was dropped without
        // calling Hear.
        Assert.Equal(("b2", false), (Assert.Single(answers), UIMessageBox.IsActive()));

        UIMessageBox.ShowMessageCS("c", "", Hear, null);
        // A forced close reports nothing, so the count stays at 1.
        UIMessageBox.ForceCloseAll();
        Assert.Equal((1, false), (answers.Count, UIMessageBox.IsActive()));
    }

    [Fact]
    public void A_message_can_be_answered_without_being_shown()
    {
        // The pattern with var matches whatever comes back, so it serves to name the value inside
        // the expression, and the default branch is there for the syntax.
        Assert.Equal(
            (1, "x"),
            UIMessageBox.NewDirectMessage(1, "a=x") is var direct ? (direct.result, direct.fps!.GetS("a")) : default
        );
    }

    [Fact]
    public void A_script_is_answered_at_its_object_or_at_a_path()
    {
        Template("UIMessageBox", Box);
        LuaClass("Asker", "Answer");
        // Told reads the entries that scripts add to the table told and empties it, which is why
        // the later check sees "y0" alone.
        Lua("Shop = {} function Shop.Buy(m) told[#told + 1] = m.txt .. m.result end");
        // With an object the name is a method of it; with null, as further below, it is a path
        // from the Lua globals.
        UIScriptInterface.ShowMessageBox("t", "x", new("Asker"), "Answer", null);
        UIMessageBox.mInstance!.OnBtnOK();
        Assert.StartsWith("Answer ", Told());
        UIScriptInterface.ShowMessageBox("t", "y", null, "Shop.Buy", null);
        // Cancel gives the result 0, unlike No, which gives 2.
        UIMessageBox.mInstance.OnBtnCancel();
        Assert.Equal("y0", Told());
    }

    [Fact]
    public void A_question_appears_below_the_view_or_else_below_the_anchor()
    {
        Template("UIMessageBox", Box);
        UIMessageBox.ShowMessageSimple("t", "x");
        Engine.DestroyNow(UIMessageBox.mInstance!.Node); // as its scene does
        Assert.Null(UIMessageBox.mInstance);
        // With the view gone the box falls back to the anchor; once that is gone too, the call
        // must end quietly without a box.
        Engine.DestroyNow(view);
        UIMessageBox.ShowMessageSimple("t", "z");
        Assert.Equal(anchor, UIMessageBox.mInstance!.Node.Parent);
        Engine.DestroyNow(anchor);
        UIMessageBox.ShowMessageSimple("t", "lost");
        Assert.False(UIMessageBox.IsActive());
    }

    [Fact]
    public void The_wait_block_lasts_until_neither_kind_of_waiting_is_left()
    {
        Template(
            "UIWaitBlock",
            """
            { "rect": { "anchors": [0,0,1,1], "size": [9,9] }, "components": [ { "type": "UIWaitBlock", "ltxtMsg": "@Msg", "goEffect": "@Effect" } ],
              "nodes": [ { "name": "Msg", "components": [ { "type": "UITextLocalize" } ] }, { "name": "Effect" } ] }
            """
        );
        // Hiding before anything was shown must not create the block.
        UIWaitBlock.HideUI(true);
        Assert.Null(UIWaitBlock.goUI);
        UIWaitBlock.ShowUI("购买中...", true, 5, true);
        // Reads the block, its text and its effect together, because input is blocked at once
        // while text and effect come later.
        var block = UIWaitBlock.goUI!;
        (bool, string, bool) Now() =>
            (block.Active, block.Find("Msg")!.Get<UITextLocalize>()!.Text, block.Find("Effect")!.Active);
        Pass(0.4f);
        Assert.Equal((true, "", false), Now());
        UIWaitBlock.HideUI(true); // answered at once: nobody reads a text
        Pass(0.15f);
        Assert.Equal((false, "", false), Now());

        UIWaitBlock.ShowUI("a", true, 3, true);
        UIWaitBlock.InputBlock(0.2f);
        // The 0.2 seconds of InputBlock are over by now, but the 3 seconds of ShowUI still run, so
        // the block has to stay.
        Pass(1.1f);
        Assert.Equal((true, "", false), Now()); // the newer request decides what shows
        UIWaitBlock.ShowUI("b", true, 3, true);
        Pass(1.1f);
        Assert.Equal((true, "b", true), Now());
        // 1.1 + 2.1 is 3.2 seconds, past the limit of 3 given to ShowUI, so the block ends without
        // HideUI.
        Pass(2.1f);
        Assert.False(block.Active);

        // The longer delay keeps the hide after the 0.1 second block still pending when ShowUI
        // comes at 0.5. The check at 1.9 seconds lies just inside the new limit of 2.
        ClientSettings.fWaitBlockDelay = 1;
        UIWaitBlock.InputBlock(0.1f);
        Pass(0.5f);
        UIWaitBlock.ShowUI("c", false, 2, true); // calls the pending hide off
        Pass(1.9f);
        Assert.Equal((true, "c", true), Now());
    }

    [Fact]
    public void The_disconnect_tip_blocks_until_it_is_taken_away_or_its_scene_goes()
    {
        Template(
            "UIDisconnectTip",
            """{ "components": [ { "type": "UIDisconnectTip", "ltxtMsg": "@" }, { "type": "UITextLocalize" } ] }"""
        );
        // Without a lobby there is no anchor to hang the tip on, so the call leaves nothing
        // behind.
        UIDisconnectTip.ShowMsg("early");
        Assert.Null(UIDisconnectTip.GetCur());
        var lobby = new Lobby(null) { uilobby = new Node("UILobby").Add<UILobby>() };
        lobby.uilobby.trAnchorFormModal = Stretch("Modal", canvas);
        GameContext.mCurGameMode = lobby;
        UIDisconnectTip.ShowMsg("重连中1");
        var tip = UIDisconnectTip.GetCur()!;
        Assert.Equal(("重连中1", true), (tip.Get<UITextLocalize>()!.Text, UIDisconnectTip.bBlockAll));
        // An empty text is the way to take the tip away: the node is kept but switched off, and
        // the block is lifted with it.
        UIDisconnectTip.ShowMsg("");
        Assert.Equal((false, false), (tip.Active, UIDisconnectTip.bBlockAll));
        UIDisconnectTip.ShowMsg("重连中2");
        // The tip dies with its parent. The block flag is static and must fall too, or input would
        // stay blocked with no tip to see.
        Engine.DestroyNow(lobby.uilobby.trAnchorFormModal);
        Assert.Equal((null, false), (UIDisconnectTip.GetCur(), UIDisconnectTip.bBlockAll));
    }

    [Fact]
    public void The_guide_speaks_only_in_the_lobby()
    {
        Template(
            "UIOpGuideBlocker",
            """{ "components": [ { "type": "UIOpGuideBlocker", "txtMsg": "@" }, { "type": "UITextLocalize" } ] }"""
        );
        UIOpGuideBlocker.ShowUI("no");
        Assert.Null(UIOpGuideBlocker.mUICur);
        GameContext.mCurGameMode = new Lobby(null) { uilobby = new Node("UILobby").Add<UILobby>() };
        Lobby.UI!.trAnchorFormModal = anchor;
        UIOpGuideBlocker.ShowUI("点这里");
        Assert.Equal("点这里", UIOpGuideBlocker.mUICur!.txtMsg!.Text);
        // Hiding keeps the instance, and the next ShowUI switches the same one on again with the
        // new text.
        UIOpGuideBlocker.HideUI();
        Assert.False(UIOpGuideBlocker.mUICur.Node.Active);
        UIOpGuideBlocker.ShowUI("再点这里");
        Assert.Equal(("再点这里", true), (UIOpGuideBlocker.mUICur.txtMsg.Text, UIOpGuideBlocker.mUICur.Node.Active));

        FunctionGuideStatus.goGuideForm = new Node("guide", canvas);
        Assert.False(UIOpGuideBlocker.CanInterrupt);
        // The guide form itself stays switched on; turning off its parent is enough, so what
        // counts is whether the form can be seen.
        canvas.Active = false;
        Assert.True(UIOpGuideBlocker.CanInterrupt);
    }

    /// <summary>The background has the shape 1.78: 2340 / 1.78 is 1314.6, and 1080 x 1.78 is 1922.4.</summary>
    [Theory]
    [InlineData(2340, 1080, "Top", "Center", 2340, 1314.6f, 0, -117.3f)]
    [InlineData(2340, 1080, "Bottom", "Center", 2340, 1314.6f, 0, 117.3f)]
    [InlineData(1024, 768, "Center", "Left", 1922.4f, 1080, 241.2f, 0)]
    [InlineData(1024, 768, "Center", "Right", 1922.4f, 1080, -241.2f, 0)]
    public void A_background_covers_every_screen(
        int width,
        int height,
        string pos,
        string pos1,
        float w,
        float h,
        float x,
        float y
    )
    {
        var window = (NullPlatform)engine.Platform;
        // The canvas is 1080 high in these cases, so 1024 x 768 gives a width of 1080 x 1024 / 768
        // = 1440.
        var picture = Make<UIFullScreen>("back", canvas);
        (picture.pos, picture.pos1) = (Enum.Parse<UIFullScreen.VerPos>(pos), Enum.Parse<UIFullScreen.HorPos>(pos1));
        Pass(0.05f);
        window.Width = width;
        window.Height = height; // while it is shown
        Pass(0.1f);
        var rect = picture.Node.Get<UiRect>()!;
        Assert.Equal((w, h), (MathF.Round(rect.Rect.Width, 1), MathF.Round(rect.Rect.Height, 1)));
        // The shift is half of what hangs over, which brings the named edge flush: (1314.6 - 1080)
        // / 2 is 117.3, and (1922.4 - 1440) / 2 is 241.2.
        Assert.Equal((x, y), (MathF.Round(rect.Anchored.X, 1), MathF.Round(rect.Anchored.Y, 1)));

        picture.aspect = false;
        // Without the aspect the picture takes the size of the canvas; Gener applies this at once,
        // with no frame in between.
        picture.Gener();
        Assert.Equal(1080f * width / height, rect.Rect.Width, 0.1f);

        picture.Node.Active = false;
        (window.Width, window.Height) = (2600, 1080); // while it is hidden
        Pass(0.1f);
        // Switching on must itself catch up with the size missed while hidden, as no time passes
        // before the check.
        picture.Node.Active = true;
        Assert.Equal(2600, rect.Rect.Width, 0.1f);
    }

    [Fact]
    public void Only_a_narrow_screen_with_a_notch_loses_its_top()
    {
        var window = (NullPlatform)engine.Platform;
        var root = canvas.Parent!;
        root.Add<UIRootCanvasNotchAdapt>();
        root.Add<UIRootCanvasFitiPad>();
        ClientSettings.bEnableNotchOnCanvas = true;
        Pass(0.05f);
        Assert.Equal((Vector2.Zero, 1), (canvas.Get<UiRect>()!.SizeOffset, root.Get<CanvasFit>()!.MatchHeight));
        window.Width = 540;
        window.Height = 1080;
        Pass(0.1f);
        // The canvas gets 100 shorter and moves down by 50, so its bottom edge stays and the whole
        // loss is at the top. The fit changes from height to width for the narrow window.
        Assert.Equal(
            (new(0, -100), -50, 0),
            (canvas.Get<UiRect>()!.SizeOffset, canvas.LocalPosition.Y, root.Get<CanvasFit>()!.MatchHeight)
        );
    }

    [Fact]
    public void A_black_cover_fades_in_and_goes_after_it_has_faded_out()
    {
        // Starts switched off so that antBlack is set before the splash wakes and turns the cover
        // off.
        var splash = new Node("splash", canvas) { Active = false }.Add<UISplashScreen>();
        splash.antBlack = new Node("black", splash.Node).Add<Animator>();
        splash.Node.Active = true;
        var black = splash.antBlack.Node;
        Assert.False(black.Active);
        var fade = splash.Run(splash.crShowBlack())!;
        // The fade in ends between 0.8 and 0.9 seconds, and the cover must stay on after it.
        Pass(0.8f);
        Assert.Equal((true, false), (black.Active, fade.IsDone));
        Pass(0.1f);
        Assert.Equal((true, true), (black.Active, fade.IsDone));
        splash.Run(splash.crHideBlack());
        Pass(0.55f);
        Assert.False(black.Active);
    }

    [Fact]
    public void A_side_tip_stays_three_seconds_after_the_last_call()
    {
        Template(
            "UISideTip",
            """{ "components": [ { "type": "UISideTip", "txtwMsg": "@" }, { "type": "UILabelTypeWriter" }, { "type": "UITextLocalize" } ] }"""
        );
        // Must do nothing while no tip has been made yet.
        UISideTip.HideUI();
        UISideTip.ShowTip("a");
        Pass(1);
        UISideTip.ShowTip("b");
        // This is 4.2 seconds after "a" but 3.2 after "b": the tip is still there because the
        // second call started the time anew.
        Pass(3.2f);
        var tip = UISideTip.sInst!.Node;
        Assert.True(tip.Active);
        Pass(0.2f);
        Assert.False(tip.Active);
        Engine.DestroyNow(tip);
        Assert.Null(UISideTip.sInst);
    }
}
