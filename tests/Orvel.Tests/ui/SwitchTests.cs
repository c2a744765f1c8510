/*
 * Tests the widgets that turn a choice into something visible: switchers that apply rules per
 * state, toggles and their groups, tab pages and fading canvas groups. Widgets are built by hand
 * or loaded from a downloaded template, and a choice is made through a toggle, its group or the
 * switcher itself. The effect is read from the widgets, from an Ear that collects what a group
 * sends, or from what Lua code wrote down. Several tests fill a group while its node is inactive,
 * because what happens on activation is part of what they check.
 */
namespace Orvel.Tests;

/// <summary>Templates with states, toggles that are one choice, and tabs.</summary>
public class SwitchTests : UiStage
{
    /// <summary>
    /// Collects the toggles that a group reports. The groups reach Chosen through the string in
    /// sEvent, so the method and that string must change together.
    /// </summary>
    public sealed class Ear : Component
    {
        public readonly List<object?> Heard = [];

        public void Chosen(object? what) => Heard.Add(what);
    }

    [Fact]
    public void A_state_sets_what_its_rules_say()
    {
        // state_bits 5 is binary 101, so a is active in states 0 and 2 but not in 1. The arrays
        // are indexed by state: state 1 takes green, the position 10,20,5 and the scale 1.5. The
        // last two rules name a missing node and the root with no bits set; the test expects no
        // error from them and a root that stays active.
        Template(
            "Switch",
            """
            { "components": [ { "type": "UIChildrenSwitcher", "nMaxStates": 20, "lstSt": [
                { "path": "a", "state_bits": 5 }, { "path": "a", "attrtype": 1, "arCol": [ [1,0,0,1], [0,1,0,1] ] },
                { "path": "a/b", "attrtype": 3, "arS": [ "1,2", "10,20,5" ] }, { "path": "a/b", "attrtype": 4, "arS": [ "x", "1.5" ] },
                { "path": "gone" }, { "path": "" , "state_bits": 0 } ] } ],
              "nodes": [ { "name": "a", "components": [ { "type": "Image" } ], "nodes": [ { "name": "b" } ] } ] }
            """
        );
        var root = UIFormRes.LoadUIObjectFromBundle("", "Switch", canvas)!;
        var states = root.Get<UIChildrenSwitcher>()!;
        Node a = root.Find("a")!,
            b = a.Find("b")!;
        (bool, Color, Vector3, float) In(int state)
        {
            states.SetState(state);
            return (a.Active, a.Get<Image>()!.Color, b.LocalPosition, b.LocalScale.X);
        }
        // "1,2" is too short for a position and "x" is no number, so state 0 ends with the default
        // position and a scale of 0. State 2 lies past the end of the arrays and must replace what
        // state 1 had set by white, the default position and 0.
        Assert.Equal((true, new Color(1, 0, 0), default, 0), In(0));
        Assert.Equal((false, new Color(0, 1, 0), new(10, 20, 5), 1.5f), In(1));
        Assert.Equal((true, Color.White, default, 0), In(2));
        // State 8 is not taken although nMaxStates says 20: nLastState is still 2 afterwards.
        In(8);
        Assert.Equal((2, true), (states.nLastState, root.Active));
        Assert.Empty(log.Errors);

        // With this flag, setting the state that is already the last one does nothing. Node a was
        // switched off by hand, and state 2, whose bit would turn it on, leaves it off.
        states.bSetStateOnlyDifferentWithLastState = true;
        a.Active = false;
        Assert.False(In(2).Item1);
    }

    [Fact]
    public void A_switcher_follows_its_toggle()
    {
        var toggle = new Node("toggle", canvas).Add<Toggle>();
        var states = toggle.Node.Add<UIChildrenSwitcher>();
        toggle.On = true;
        Assert.Equal(1, states.nLastState);
        // With bProcOnCheck off the switcher no longer follows its toggle, so the state stays 1
        // when the toggle goes off.
        states.bProcOnCheck = false;
        toggle.On = false;
        Assert.Equal(1, states.nLastState);
    }

    [Fact]
    public void Toggles_of_a_group_are_one_choice()
    {
        var holder = new Node("group", canvas) { Active = false };
        var toggles = Enumerable
            .Range(0, 4)
            .Select(i => new Node($"{i}", holder) { Active = i != 3 }.Add<Toggle>())
            .ToArray();
        toggles[1].On = true;
        var ear = new Node("ear", canvas).Add<Ear>();
        var group = holder.Add<UIToggleGroup>();
        group.goEvent = ear.Node;
        group.sEvent = "Chosen";
        string On() => string.Concat(toggles.Select(toggle => toggle.On ? 1 : 0));

        holder.Active = true;
        // Activation selects the first toggle although the second one was on, and passes over the
        // toggle whose node is inactive: four were made, three are counted.
        Assert.Equal(("1000", 3), (On(), group.Count));
        Pass(0.05f);
        toggles[2].On = true;
        Assert.Equal(("0010", 2), (On(), group.GetCurIndex()));
        toggles[2].OnPointerClick(new()); // the chosen one stays on
        group.SetSelection(toggles[1], false);
        Assert.Equal("0100", On());
        group.SetSelection(toggles[0], true);
        // Toggle 2 is heard twice, once for setting On and once for the click that left it on.
        // SetSelection reports only when its second argument is true, and the selection made on
        // activation is not heard.
        Assert.Equal([toggles[2], toggles[2], toggles[0]], ear.Heard);

        group.RecreateCheckList();
        // The new list keeps the given order and skips the string, so it counts 2. Toggle 1 no
        // longer belongs to the group and can be on beside toggle 0. The selection read back is
        // toggle 3, the first of the new list, though it is not on.
        group.InitCheckList(new object[] { toggles[3], "no toggle", toggles[0] });
        toggles[1].On = true;
        Assert.Equal(("1100", 2, toggles[3]), (On(), group.Count, group.GetSelection()));
    }

    [Fact]
    public void A_group_that_was_asked_before_it_shows_takes_the_tabs_that_are_added_later()
    {
        var group = new Node("group", canvas) { Active = false }.Add<UIToggleGroup>();
        new Node("a", group.Node).Add<Toggle>();
        var chosen = new Node("b", group.Node).Add<Toggle>();
        // At(1) makes the inactive group look for its toggles while only a and b exist. Activation
        // has to look again to count c, without losing the choice of b.
        group.SetSelection(group.At(1), false);
        new Node("c", group.Node).Add<Toggle>();
        group.Node.Active = true;
        Assert.Equal((3, chosen, true), (group.Count, group.GetSelection(), chosen.On));
    }

    [Fact]
    public void On_a_page_that_was_hidden_before_its_first_frame_each_choice_is_an_event()
    {
        var page = new Node("page", canvas);
        var ear = page.Add<Ear>();
        var group = new Node("group", page) { Active = false }.Add<UIToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(i => new Node($"{i}", group.Node).Add<Toggle>()).ToArray();
        (group.goEvent, group.sEvent) = (page, "Chosen");
        group.Node.Active = true;
        // The page is hidden before a frame has run, so the next choice falls on a group that is
        // not showing. It must be heard all the same, and just once when the page returns.
        page.Active = false;
        group.SetSelection(toggles[2], true);
        page.Active = true;
        group.SetSelection(toggles[1], true);
        Assert.Equal([toggles[2], toggles[1]], ear.Heard);
    }

    [Fact]
    public void A_tab_shows_its_page_and_reports_the_change()
    {
        LuaClass("Tabs", "Page");
        var tabs = new Node("tabs", canvas).Add<UITabPage>();
        tabs.arPages = [new("p0", tabs.Node), new("p1", tabs.Node) { Active = false }, null];
        tabs.nodeEvent = new Node("lua", canvas).Add<UILuaNode>();
        tabs.nodeEvent.InitScriptObject("Tabs");
        tabs.sEvent = "Page";
        var group = Stretch("group", canvas);
        for (int i = 0; i < 3; i++)
            new Node($"{i}", group).Add<Toggle>();
        tabs.tggTabs = group.Add<UIToggleGroup>();
        (tabs.tggTabs.goEvent, tabs.tggTabs.sEvent) = (tabs.Node, "OnTabChange");
        Pass(0.05f);

        tabs.tggTabs.At(1)!.On = true;
        Assert.Equal((1, false), (tabs.GetActivePageIndex(), tabs.arPages[0]!.Active));
        Assert.Single(Told().Split(", "));
        // Page 1 is already shown and 3 is past the last entry, so neither call reports a change.
        tabs.ShowPage(1, true);
        tabs.ShowPage(3, true);
        Assert.Equal("", Told());
        // Entry 2 is null: the tab exists but has no page, so the active index becomes -1 and not
        // 2.
        tabs.ShowPage(2, false);
        Assert.Equal((-1, null), (tabs.GetActivePageIndex(), tabs.GetActivePage()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_group_fades_with_its_toggle_and_takes_no_clicks_while_it_is_gone(bool takesPointer)
    {
        var toggle = new Node("toggle", canvas).Add<Toggle>();
        var target = new Node("target", canvas).Add<CanvasGroup>();
        var fade = toggle.Node.Add<UIToggleCanvasGroup>();
        fade.mTarget = target;
        target.TakesPointer = takesPointer;
        Pass(0.05f);
        // While the toggle is off the target takes no pointer, whatever it was set to. Its own
        // setting comes back once it is fully visible, so a target that was false stays false.
        Assert.False(target.TakesPointer);
        toggle.On = true;
        Pass(0.1f);
        // Alpha is halfway after 0.1 s. The next 0.15 s carry the fade past its end, where the
        // component goes inactive until the toggle changes again.
        Assert.Equal(0.5f, target.Alpha, 0.01f);
        Pass(0.15f);
        Assert.Equal((1, false, takesPointer), (target.Alpha, fade.Active, target.TakesPointer));
        toggle.On = false;
        Pass(0.25f);
        Assert.Equal((0, false), (target.Alpha, target.TakesPointer));
    }

    [Fact]
    public void Tabs_from_a_template_open_with_only_the_first_one_lit()
    {
        // state_bits 2 is binary 10, so lit is active only in state 1, the state of a toggle that
        // is on.
        const string tab = """
            "components": [
              { "type": "Toggle" },
              { "type": "UIChildrenSwitcher", "lstSt": [ { "path": "lit", "state_bits": 2 } ] } ],
            "nodes": [ { "name": "lit" } ]
            """;
        UiStage.Template(
            "Tabs",
            $$"""
            { "name": "Tabs", "components": [ { "type": "UIToggleGroup" } ],
              "nodes": [ { "name": "a", {{tab}} }, { "name": "b", {{tab}} } ] }
            """
        );
        var tabs = UIFormRes.LoadUIObjectFromBundle("", "Tabs", new Node("Screen"))!;
        engine.Step(0.02f);
        Assert.Equal((true, false), (tabs.Find("a/lit")!.Active, tabs.Find("b/lit")!.Active));
    }

    [Theory]
    [InlineData(0, "a")]
    [InlineData(1, "b")]
    public void A_script_that_shows_the_page_of_a_tab_keeps_that_of_the_chosen_one(int chosen, string page)
    {
        LuaClass("Pages");
        Lua("function Pages:Turn(on, toggle) if on then pages = (pages or '') .. toggle.Node.Name end end");
        const string tab = """
            "components": [ { "type": "Toggle" }, { "type": "UIToggleLua", "nodeEvent": "@:UILuaNode", "sEvent": "Turn" } ]
            """;
        Template(
            "Pages",
            $$"""
            { "components": [ { "type": "UILuaNode" }, { "type": "UIToggleGroup" } ],
              "nodes": [ { "name": "a", {{tab}} }, { "name": "b", {{tab}} }, { "name": "c", {{tab}} } ] }
            """
        );
        Node root = UIFormRes.LoadUIObjectFromBundle("", "Pages", canvas)!;
        root.Get<UILuaNode>()!.InitScriptObject("Pages");
        var group = root.Get<UIToggleGroup>()!;
        group.SetSelection(group.At(chosen), false); // as in a form's show event
        // Forgets the pages turned so far, so the assert sees only what the first frame calls: one
        // turn for the chosen tab and none for another.
        Lua("pages = ''");
        Pass(0.05f);
        Assert.Equal(page, Lua("return pages"));

        // Building the list again goes back to the first tab. Only the case that chose b proves
        // it, as pages already ends in a in the other.
        group.RecreateCheckList();
        Assert.EndsWith("a", (string)Lua("return pages")!);
    }
}
