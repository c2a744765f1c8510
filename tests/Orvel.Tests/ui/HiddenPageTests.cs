/*
 * Compares what a page shows when it is filled in the open with what it shows when it is filled
 * out of sight. A Case holds a JSON template and the actions that fill it. Look loads the template
 * under a parent node, runs the actions with that parent shown or hidden as the way demands, lets
 * time pass and returns the text written by Describe. Two theories compare such texts; the other
 * tests count or order the calls that scripts receive.
 */
namespace Orvel.Tests;

/// <summary>
/// Scripts fill pages that the player does not see. Once such a page shows, it looks like one that was open all the
/// time.
/// </summary>
public class HiddenPageTests : LobbyParts
{
    /// <summary>
    /// The page is filled twice, so that what the first filling leaves behind is seen, too. "Opening" happens in the
    /// frame in which the page shows.
    /// </summary>
    sealed record Case(string Tree, Action<Node> First, Action<Node> Then, Action<Node>? Opening = null);

    /// <summary>
    /// The theory reports its cases under these keys, and other tests look up UIGridSimple,
    /// UISetChildListPosition, UIRoleBtn and UIList by them. A tree with the word LABEL is no valid
    /// JSON until a test has replaced that word.
    /// </summary>
    static readonly Dictionary<string, Case> cases = new()
    {
        ["UIItemButton"] = new(
            Noted("UIItemButton"),
            page => Part<UIItemButton>(page).ShowItem(NewItem(1, Potion)),
            page => Part<UIItemButton>(page).ShowItem(NewItem(2, Gold, 5))
        ),
        ["UIRoleBtn"] = new(Noted("UIRoleBtn"), _ => { }, page => Part<UIRoleBtn>(page).ShowRoleClass(106)),
        ["UIQuestBtn"] = new(
            Noted("UIQuestBtn"),
            _ => { },
            page => Part<UIQuestBtn>(page).ShowQuest(new(new Entity.Quest { Idx = 8 }, new QuestBaseRow { Idx = 8 }))
        ),
        ["UIPVEBtn"] = new(
            Noted("UIPVEBtn"),
            page => Part<UIPVEBtn>(page).nodeBtn = Part<UILuaNode>(page),
            page => Part<UIPVEBtn>(page).ShowScene(new() { Idx = 1001 })
        ),
        ["UIRankBtn, emptied twice"] = new(
            Noted("UIRankBtn"),
            page =>
            {
                // The template does not link the button to its script, so this comes before the
                // first call that has an event to send.
                Part<UIRankBtn>(page).nodeBtn = Part<UILuaNode>(page);
                Part<UIRankBtn>(page).ShowRankItem(null);
            },
            page =>
            {
                // The row is filled and emptied again, perhaps both while the page is closed. The
                // label must end with the event of the empty row, although the first filling has
                // already sent the same one.
                Part<UIRankBtn>(page).ShowRankItem(new(new Entity.Variable { Val32 = 4 }));
                Part<UIRankBtn>(page).ShowRankItem(null);
            }
        ),
        ["UIList"] = new(
            Rows(""" { "type": "UISizer", "dir": "vertical" } """),
            page => Part<UIList>(page).bAutoCallReposition = true,
            page => Part<UIList>(page).Duplicate(3)
        ),
        ["UIList, with rows of its own"] = new(
            """
            { "components": [ { "type": "UIList", "lstItems": [ "@One", "@Two" ] } ],
              "nodes": [ { "name": "One", "components": [ { "type": "UIListItem" } ] },
                { "name": "Two", "components": [ { "type": "UIListItem" } ] } ] }
            """,
            _ => { },
            page => Part<UIList>(page).DuplicateAppendOne()
        ),
        ["UISizer"] = new(
            """
            { "rect": { "size": [300, 20] },
              "components": [ { "type": "UIList" }, { "type": "UISizer", "dir": "horizontal" } ],
              "nodes": [ { "rect": { "size": [50, 20] },
                "components": [ { "type": "UIListItem" },
                  { "type": "UISizer", "dir": "horizontal", "align": "left_top" } ],
                "nodes": [ { "components": [ { "type": "UITextLocalize", "FitRect": true } ] } ] } ] }
            """,
            page => Write(page, "one"),
            page => Write(page, "a", "longer", "list")
        ),
        ["UIGridSimple"] = new(
            Rows(""" { "type": "UIGridSimple" } """),
            page => Grow<UIGridSimple>(page, 1),
            page => Grow<UIGridSimple>(page, 3)
        ),
        ["UISetChildListPosition"] = new(
            Rows(""" { "type": "UISetChildListPosition", "trPosListParent": "@Marks" } """),
            page => Grow<UISetChildListPosition>(page, 1),
            page => Grow<UISetChildListPosition>(page, 2)
        ),
        ["UIUtils.DraggablePanelShowChild"] = new(
            """
            { "rect": { "size": [200, 100] }, "components": [ { "type": "ScrollView", "Content": "@Rows" } ],
              "nodes": [ { "name": "Rows", "rect": { "size": [200, 100] },
                "components": [ { "type": "UIList" }, { "type": "LayoutGroup", "Kind": "Column", "FitRect": true } ],
                "nodes": [ { "rect": { "size": [200, 50] }, "components": [ { "type": "UIListItem" } ] } ] } ] }
            """,
            page => Part<UIList>(page).Duplicate(2),
            page =>
            {
                // Two rows of 50 just filled the panel's height of 100. Nine need 450, so the
                // scroll has to reckon with the new height to reach the row at index 6.
                Part<UIList>(page).Duplicate(9);
                UIUtils.DraggablePanelShowChild(Part<ScrollView>(page), Part<UIList>(page).At(6)!.Node, "align=4");
            }
        ),
        ["UIChatLine"] = new(
            """
            { "components": [ { "type": "UIChatLine", "ltxtName2": "@Name", "ltxtContent2": "@Text",
                "imContent2BG": "@Bubble", "ltxtNameContentSimple": "@Short", "ltxtContentAudio2": "@Seconds" } ],
              "nodes": [ { "name": "Name", LABEL }, { "name": "Text", LABEL }, { "name": "Short", LABEL },
                { "name": "Seconds", LABEL }, { "name": "Bubble", "components": [ { "type": "Image" } ] } ] }
            """,
            page => Part<UIChatLine>(page).ShowChat(Said("Ann", "hi")),
            page => Part<UIChatLine>(page).ShowChat(Said("Bo", "a much longer line"))
        ),
        ["UIPrivateChat"] = new(
            """
            { "components": [ { "type": "UIPrivateChat", "btnUser": "@Card" } ], "nodes": [
              { "name": "Card", "components": [ { "type": "UIUserBtn", "ltxtLvl": "@Level" } ] },
              { "name": "Level", LABEL } ] }
            """,
            _ => { },
            page => Part<UIPrivateChat>(page).SetChatTarget(new(new Entity.User { Id = 9 }))
        ),
        ["UIGameAttrLine"] = new(
            """
            { "components": [ { "type": "UIGameAttrLine", "ltxtAttrNum": "@Value" } ],
              "nodes": [ { "name": "Value", LABEL } ] }
            """,
            page => Part<UIGameAttrLine>(page).ShowAttrValue(ATTR_ATK, 5),
            page => Part<UIGameAttrLine>(page).ShowAnimateAttrAddValue(ATTR_ATK, 100, 200)
        ),
        ["UIGameAttrLineList"] = new(
            """
            { "components": [ { "type": "UIList", "lstItems": [ "@Row" ] },
                { "type": "UIGameAttrLineList", "lstAttr": "@", "eType": "fixed_fill", "lstAttrTypes": [10002] } ],
              "nodes": [ { "name": "Row", "components": [ { "type": "UIGameAttrLine", "ltxtAttrNum": "@Value" } ] },
                { "name": "Value", LABEL } ] }
            """,
            _ => { },
            page => Part<UIGameAttrLineList>(page).ShowAttr(GameAttr.NewZeroAttr())
        ),
        ["UIChildrenSwitcher"] = new(Switch, _ => { }, page => Part<Toggle>(page).On = true),
        ["UIChildrenSwitcher, set after its toggle"] = new(
            Switch,
            page => Part<Toggle>(page).On = true,
            page => Part<UIChildrenSwitcher>(page).SetState(0)
        ),
        ["UIToggleGroup"] = new(Tabs, page => Choose(page, 2), page => Choose(page, 1)),
        ["UIToggleGroup, another choice while it opens"] = new(
            Tabs,
            _ => { },
            page => Choose(page, 2),
            page => Choose(page, 1)
        ),
        ["UIToggleGroup, without its first tab"] = new(
            Tabs,
            page => Part<UIToggleGroup>(page).At(0)!.Node.Active = false,
            page => Choose(page, 1),
            page => Choose(page, 2)
        ),
        ["UICurveScroll"] = new(Panels("UICurveScroll"), page => Scroll(page, 2, 1), page => Scroll(page, 5, 2)),
        ["UILoopScroll"] = new(Panels("UILoopScroll"), page => Scroll(page, 2, 1), page => Scroll(page, 4, 3)),
        ["UICurveScrollSubPanel"] = new(
            Panels("UICurveScroll"),
            page => Part<UICurveScroll>(page).Duplicate(1),
            page => Part<UICurveScroll>(page).Duplicate(3)
        ),
        ["UICountDown"] = new(
            """{ "components": [ { "type": "UICountDown" }, { "type": "UITextLocalize", "Text": "template" } ] }""",
            _ => { },
            page => Part<UICountDown>(page).SetCountDownSecond(0)
        ),
        ["UISliderText"] = new(
            """
            { "components": [ { "type": "Slider" }, { "type": "UISliderText", "txt": "@Value" } ],
              "nodes": [ { "name": "Value", LABEL } ] }
            """,
            _ => { },
            page => Part<Slider>(page).Value = 0.3f
        ),
        ["UIItemButtonList"] = new(
            """
            { "components": [ { "type": "UIList" },
                { "type": "UIItemButtonList", "uilst": "@",
                  "fItemButtonPopInterval": 0.1, "bReAnimateOnEnable": false } ],
              "nodes": [ { "components": [ { "type": "UIListItem" }, { "type": "UIItemButton" } ] } ] }
            """,
            _ => { },
            page => Part<UIItemButtonList>(page).ShowItemList(new[] { NewItem(2, Gold), NewItem(3, Potion) })
        ),
        ["UIForm"] = new(
            """{ "nodes": [ { "name": "Form", "components": [ { "type": "UIFormLua", "fDelayHide": 0.2 } ] } ] }""",
            page => Part<UIForm>(page).DoShowUI(null),
            page => Part<UIForm>(page).DoHideUI(false)
        ),
    };

    /// <summary>
    /// A member of a JSON object without the braces, so that it fits behind a name. Its text
    /// "template" turns up in a description if nothing has written to the label.
    /// </summary>
    const string Label = """ "components": [ { "type": "UITextLocalize", "Text": "template" } ] """;

    /// <summary>
    /// This must stay a constant, as must Tabs. Static fields are initialised from top to bottom,
    /// so a static readonly string down here would still be null while the table of cases is built.
    /// </summary>
    const string Switch = """
        { "components": [ { "type": "Toggle" },
            { "type": "UIChildrenSwitcher", "lstSt": [ { "path": "Lit", "state_bits": 2 } ] } ],
          "nodes": [ { "name": "Lit", "active": false } ] }
        """;

    /// <summary>
    /// Only page One starts active. Describe leaves out what is not live, so the chosen tab can be
    /// told from the pages listed.
    /// </summary>
    const string Tabs = """
        { "components": [ { "type": "UITabPage", "tggTabs": "@Tabs", "arPages": [ "@One", "@Two", "@Three" ] } ],
          "nodes": [ { "name": "Tabs",
              "components": [ { "type": "UIToggleGroup", "goEvent": "@", "sEvent": "OnTabChange" } ],
              "nodes": [ { "components": [ { "type": "Toggle" } ] }, { "components": [ { "type": "Toggle" } ] },
                { "components": [ { "type": "Toggle" } ] } ] },
            { "name": "One" }, { "name": "Two", "active": false }, { "name": "Three", "active": false } ] }
        """;

    /// <summary>A widget with a script, which writes the last event on the label.</summary>
    static string Noted(string widget) =>
        $$"""
            { "components": [ { "type": "{{widget}}" }, { "type": "UILuaNode", "sClassName": "Notes" } ],
              "nodes": [ { "name": "Note", LABEL } ] }
            """;

    /// <summary>
    /// The layout is the JSON of one whole component, put beside the list that it arranges. Marks
    /// offers two positions, at 10 and 70, which are enough for the two rows that
    /// UISetChildListPosition grows to.
    /// </summary>
    static string Rows(string layout) =>
        $$"""
            { "nodes": [ { "rect": { "size": [50, 20] }, "components": [ { "type": "UIList" }, {{layout}} ],
                "nodes": [ { "rect": { "size": [50, 20] },
                  "components": [ { "type": "UIListItem" }, { "type": "Image" } ] } ] },
              { "name": "Marks", "nodes": [ { "pos": [10, 0, 0] }, { "pos": [70, 0, 0] } ] } ] }
            """;

    /// <summary>
    /// The panels have canvases with an order of their own. Describe writes that order down, so a
    /// wrong stacking fails the comparison, too.
    /// </summary>
    static string Panels(string scroll) =>
        $$"""
            { "components": [ { "type": "{{scroll}}", "mList": "@", "fSpace": 0.25 }, { "type": "UIList" } ],
              "nodes": [ { "components": [
                { "type": "UICurveScrollSubPanel" }, { "type": "Canvas", "OwnOrder": true } ] } ] }
            """;

    /// <summary>
    /// Inactive nodes are searched as well, because pages are filled while hidden. The page's own
    /// components count, and a missing part ends the test with a null reference.
    /// </summary>
    static T Part<T>(Node page)
        where T : class => page.Below<T>(inactive: true)!;

    static void Grow<T>(Node page, int rows)
        where T : UIWidgetRepositioner
    {
        // The rows must exist before the layout runs, or the new ones would not be placed.
        Part<UIList>(page).Duplicate(rows);
        Part<T>(page).Reposition();
    }

    /// <summary>Shows a row for each text. Its own layout comes before that of the list.</summary>
    static void Write(Node page, params string[] texts)
    {
        var list = Part<UIList>(page);
        list.Duplicate(texts.Length);
        for (int i = 0; i < texts.Length; i++)
        {
            Part<Label>(list.At(i)!.Node).Text = texts[i];
            Part<UISizer>(list.At(i)!.Node).Reposition();
        }
        // This layout waits for the next frame. If the page is hidden by then, the request has to
        // survive until the page shows, or the rows keep the places that suited the old text.
        Part<UISizer>(page).RepositionNextFrame();
    }

    static void Choose(Node page, int tab) =>
        Part<UIToggleGroup>(page).SetSelection(Part<UIToggleGroup>(page).At(tab), true);

    static void Scroll(Node page, int panels, int to)
    {
        // The panels come first, so that the scroll has a target. Going through the base class
        // lets the curve and the loop share this helper.
        Part<UICurveScrollBase>(page).Duplicate(panels);
        Part<UICurveScrollBase>(page).ScrollToItem(to);
    }

    static ChatMsg Said(string name, string text) =>
        new(
            new Entity.Event
            {
                ArgA = 1,
                ArgB = 1,
                ArgStr = $"sid=9;text={text}",
                Args = { new Entity.EventArg { Info = name } },
            }
        );

    readonly Node canvas;

    public HiddenPageTests()
    {
        canvas = UiStage.Root();
        // The UIQuestBtn case shows the quest with Idx 8, and this row is the one that refers to
        // it by ArgA.
        ItemGroupConf.Instance.SetGroupConf(
            new()
            {
                Item =
                {
                    new ItemGroupRow { Evt = EVENT_QUEST_PROG_C_SET, ArgA = 8 },
                },
            }
        );
    }

    /// <summary>
    /// Crosses the cases with the ways. Look compares these strings literally: a misspelt way would
    /// match no branch there, and the theory would compare an open page with another open page.
    /// </summary>
    public static MatrixTheoryData<string, string> Cases =>
        new(cases.Keys, ["never shown", "hidden", "half-way", "at once"]);

    [Theory]
    [MemberData(nameof(Cases))]
    public void A_page_that_was_filled_while_it_was_hidden_looks_like_one_that_was_open(string widget, string page)
    {
        // Defines the script class anew for the case at hand. Each object keeps the component it
        // was made for in node, through which its functions reach the label.
        Lua("Notes = {} function Notes.new(n) return setmetatable({mt = Notes, node = n}, {__index = Notes}) end");
        // A handler overwrites the label with its own name, so the text reveals which event came
        // last. Events delivered in the wrong order thus change the description.
        foreach (string name in (string[])["ShowItem", "OnShowRole", "ShowQuest", "ShowScenePve", "ShowNullRank"])
            Lua($"function Notes:{name}() self.node.Node:Find('Note'):Get(UITextLocalize).Text = '{name}' end");
        // Writes "ShowItem", since it only passes the call on, which is enough to tell a filled
        // rank row from an empty one.
        Lua("function Notes:ShowRankItem() self:ShowItem() end");
        UiStage.Template("Page", cases[widget].Tree.Replace("LABEL", Label));
        // Look makes a new copy of the page for each call and destroys it afterwards, so the
        // second description owes nothing to the first.
        Assert.Equal(Look(cases[widget], "open"), Look(cases[widget], page));
        Assert.Empty(log.Errors);
    }

    /// <summary>
    /// A layout made up for when the page shows must not undo a later move. The row that was put at
    /// 7, 7 by hand has to be there still, as on an open page.
    /// </summary>
    [Theory]
    [InlineData("UIGridSimple")]
    [InlineData("UISetChildListPosition")]
    public void What_is_placed_by_hand_after_a_hidden_page_was_laid_out_stays_there(string widget)
    {
        UiStage.Template("Page", cases[widget].Tree);
        var laidOut = cases[widget];
        // The copy leaves the entry in the shared table untouched. The move has to follow the
        // original filling, whose last step is a layout.
        var moved = laidOut with
        {
            Then = page =>
            {
                laidOut.Then(page);
                Part<UIList>(page).At(0)!.Node.LocalPosition = new(7, 7, 0);
            },
        };
        Assert.Equal(Look(moved, "open"), Look(moved, "hidden"));
    }

    [Fact]
    public void On_an_open_page_each_event_comes_once_and_lists_are_laid_out_once()
    {
        UiStage.LuaClass("Notes", "OnShowRole");
        UiStage.Template("Card", cases["UIRoleBtn"].Tree.Replace("LABEL", Label));
        UiStage.Template("List", cases["UIList"].Tree);
        var card = UIFormRes.LoadUIObjectFromBundle("", "Card", canvas)!;
        var list = UIFormRes.LoadUIObjectFromBundle("", "List", canvas)!;
        // Lets the layouts caused by loading finish before the counter is attached, so that it
        // counts just those caused by the filling.
        Wait();
        // Turns on bAutoCallReposition, without which Duplicate would not ask for the layout
        // counted here.
        cases["UIList"].First(list);
        int layouts = 0;
        Part<UISizer>(list).onReposition = () => layouts++;

        Part<UIRoleBtn>(card).ShowRoleClass(105);
        Part<UIList>(list).Duplicate(3);
        Wait();
        // Closing and opening the page again must neither repeat the event nor lay out the list a
        // second time, so both counts stay at one.
        canvas.Active = false;
        canvas.Active = true;
        Wait();
        Assert.Equal(("OnShowRole Orvel.UIRoleBtn", 1), (UiStage.Told(), layouts));
    }

    [Fact]
    public void What_a_page_shows_while_it_opens_replaces_what_it_was_filled_with()
    {
        UiStage.LuaClass("Notes", "Fill");
        // The page's script fills the card from its constructor, which runs as the page opens. By
        // then "old" is already waiting for the card, and it must be dropped, not delivered after
        // "new".
        Lua("Page = {} function Page.new(n) n.Node:Find('Card'):Get(UILuaNode):OnEventWithParam('Fill', {'new'}) end");
        UiStage.Template(
            "Page",
            """
            { "active": false, "components": [ { "type": "UILuaNode", "sClassName": "Page" } ],
              "nodes": [ { "name": "Card", "components": [ { "type": "UILuaNode", "sClassName": "Notes" } ] } ] }
            """
        );
        var page = UIFormRes.LoadUIObjectFromBundle("", "Page", canvas)!;
        // The search starts at the card because the page itself has a UILuaNode, too.
        Part<UILuaNode>(page.Child(0)).OnEventWithParam("Fill", ["old"]);
        page.Active = true;
        Assert.Equal("Fill new", UiStage.Told());
    }

    [Fact]
    public void A_script_that_hides_its_page_again_goes_on_hearing_events_in_their_order()
    {
        UiStage.LuaClass("Notes", "Hide", "Fill", "Sort", "Empty");
        // Keeps the recording function and wraps it, so that the script first switches its own
        // node off and then records the call.
        Lua("local tell = Notes.Hide function Notes:Hide() self.node.Node.Active = false tell(self) end");
        UiStage.Template("Row", """{ "components": [ { "type": "UILuaNode", "sClassName": "Notes" } ] }""");
        var row = UIFormRes.LoadUIObjectFromBundle("", "Row", canvas)!;
        // Leaves the row inactive, so the three calls below wait instead of reaching the script.
        row.Renew(canvas);
        var script = Part<UILuaNode>(row);
        foreach (string call in (string[])["Hide", "Fill", "Sort"])
            script.OnEvent(call);
        row.Active = true;
        // The script hid itself during the first waiting call. Delivery stops there, and Fill and
        // Sort go on waiting.
        Assert.Equal("Hide", UiStage.Told());

        // The next event brings the waiting ones with it, although the row is still inactive, and
        // takes its place behind them. Showing the row afterwards then has nothing left to
        // deliver.
        script.OnEvent("Empty");
        Assert.Equal("Fill, Sort, Empty", UiStage.Told());
        row.Active = true;
        Assert.Equal("", UiStage.Told());
    }

    [Fact]
    public void A_script_from_a_pool_hears_only_what_it_was_told_since_it_was_renewed()
    {
        UiStage.LuaClass("Notes", "Fill", "Empty");
        UiStage.Template("Row", """{ "components": [ { "type": "UILuaNode", "sClassName": "Notes" } ] }""");
        var row = UIFormRes.LoadUIObjectFromBundle("", "Row", canvas)!;
        foreach (string call in (string[])["Fill", "Empty"])
        {
            // The second round renews the row while Fill from the first is still waiting. That
            // call belongs to the row's former use and must be forgotten, so only Empty is heard.
            row.Renew(canvas);
            Part<UILuaNode>(row).OnEvent(call);
        }
        row.Active = true;
        Assert.Equal("Empty", UiStage.Told());
    }

    /// <summary>Fills a page in one of the ways, and describes what then is to be seen.</summary>
    string Look(Case what, string way)
    {
        // For "never shown" the parent is inactive before the page is loaded, so its components
        // have not been enabled when both fillings run.
        var parent = new Node("Parent", canvas) { Active = way != "never shown" };
        var page = UIFormRes.LoadUIObjectFromBundle("", "Page", parent)!;
        Wait();
        what.First(page);
        Wait();
        // Here the page has been open for the first filling and closes before the second.
        if (way == "hidden")
            parent.Active = false;
        what.Then(page);
        if (way == "half-way")
            engine.Step(0.05f);
        // "half-way" leaves the page one frame after the second filling, which can cut a running
        // animation or layout short. "at once" leaves it none. An "open" page passes through all
        // these branches unchanged.
        if (way is "half-way" or "at once")
            parent.Active = false;
        Wait();
        parent.Active = true;
        // Runs in the same frame as the activation, before any step, so it can clash with what the
        // page is still making up for. On an open page it is simply a later choice.
        what.Opening?.Invoke(page);
        Wait();
        var seen = new List<string>();
        Describe(page, seen);
        Engine.DestroyNow(parent);
        return string.Join('\n', seen);
    }

    void Wait()
    {
        // Forty frames of 0.05 make two seconds, longer than the delays that the templates set,
        // such as 0.2 for hiding the form. A longer animation would be described before its end.
        for (int i = 0; i < 40; i++)
            engine.Step(0.05f);
    }

    void Describe(Node node, List<string> into)
    {
        // A hidden node is left out together with its children, so showing or hiding a node
        // changes the text as well.
        if (!node.IsLive)
            return;

        // Places are taken relative to the canvas and written without decimals, so that
        // differences far below one unit do not fail a test.
        var at = canvas.PointToLocal(node.Position);
        var size = node.Get<UiRect>()?.Rect.Size ?? default;
        into.Add(
            $"{node.Name} {at.X:0},{at.Y:0} {size.X:0}x{size.Y:0} {node.Get<Canvas>()?.Order} "
                + $"{node.Get<Toggle>()?.On} {node.Get<UIItemButton>()?.mItem?.idx} {node.Get<Label>()?.ShownText}"
        );
        // Children follow their parent in their order, so a swapped pair of rows is a difference,
        // too.
        for (int i = 0; i < node.ChildCount; i++)
            Describe(node.Child(i), into);
    }
}
