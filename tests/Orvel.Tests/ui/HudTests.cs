/*
 * Drives HUDInfo, the single object through which game code shows messages, banners and changes of
 * combat power, and the widgets for gained items and server announcements. A test stores a
 * template, calls the code under test and looks at the nodes with At; Pass lets animations and
 * timers run. Widgets that no template supplies are put together by hand. The times are chosen
 * just before and after the moment when something should change.
 */
namespace Orvel.Tests;

/// <summary>Messages, banners and gained items, which appear without a screen being opened.</summary>
public class HudTests : UiStage
{
    const string Label = """{ "type": "UITextLocalize" }""";

    /// <summary>
    /// Each effect has nodes of its own, so the tests can watch them separately. The banner's arSub
    /// is indexed by style: 0 is Small, 2 is Big, and 1 has no panel. Small links only a title and
    /// Big only a message.
    /// </summary>
    internal static readonly string Hud = $$"""
        { "name": "UIHudMsg", "components": [
            { "type": "UIHUDNotifyText", "antPlay": "@Line", "ltxtMsg": "@Line", "goBGBtn": "@Behind" },
            { "type": "UIHUDMsg", "goPl": "@Panel", "ltxtMsg": "@Panel/Text", "imMsgBG": "@Panel/Back" },
            { "type": "UIHUDCenterBanner", "arSub": [ "@Small", null, "@Big" ] },
            { "type": "UILuaNode", "sClassName": "HudLua" } ],
          "nodes": [
            { "name": "Line", "components": [ { "type": "Animator" }, {{Label}} ] }, { "name": "Behind" },
            { "name": "Panel", "active": false, "nodes": [
                { "name": "Back", "components": [ { "type": "Image" } ] },
                { "name": "Text", "rect": { "size": [300,30] }, "components": [ {{Label}} ] } ] },
            { "name": "Small", "components": [ { "type": "UIHUDCenterBannerSubPanel", "ltxtTitle": "@Small" }, {{Label}} ] },
            { "name": "Big", "components": [ { "type": "UIHUDCenterBannerSubPanel", "ltxtMsg": "@Big" }, {{Label}} ] },
            { "name": "Combat", "components": [ { "type": "UIBEGain", "antUp": "@Combat/Up", "antDown": "@Combat/Down", "ltxtMsgUp": "@Combat/Up", "ltxtMsgDown": "@Combat/Down" } ],
              "nodes": [ { "name": "Up", "components": [ { "type": "Animator" }, {{Label}} ] }, { "name": "Down", "components": [ { "type": "Animator" }, {{Label}} ] } ] } ] }
        """;

    static HUDInfo Info => HUDInfo.Instance;

    /// <summary>
    /// The pattern serves to name the node. It matches null as well, so default is never returned,
    /// and a wrong path ends in a null reference.
    /// </summary>
    static (bool Shown, string Text) At(string path) =>
        Info.goUIInfo!.Find(path)! is var node ? (node.Active, node.Get<UITextLocalize>()!.Text) : default;

    [Fact]
    public void An_error_message_needs_the_anchor_and_appears_in_the_next_scene_too()
    {
        Template("UIHudMsg", Hud);
        // The HUD looks for its anchor by name. Without it a message creates nothing, and hiding
        // has to cope with a HUD that is not there.
        anchor.Name = "elsewhere";
        HUDInfo.ShowErrorMsg("lost");
        Info.HideMsg();
        Assert.Null(Info.goUIInfo);

        anchor.Name = "Anchor_Center_Up";
        ClientSettings.clErrorMsg = new(1, 0.5f, 0);
        HUDInfo.ShowErrorMsg("体力不足");
        Assert.Equal((true, "体力不足"), At("Line"));
        Assert.Equal(new Color(1, 0.5f, 0), Info.goUIInfo!.Find("Line")!.Get<UITextLocalize>()!.Color);
        Assert.True(Info.goUIInfo.Get<UIHUDNotifyText>()!.CheckDup("体力不足"));
        Info.HideMsg();
        Assert.False(At("Line").Shown);

        var old = Info.goUIInfo;
        // Destroying the HUD stands for a change of scene. The property must then read as null, so
        // that the next message builds a new one.
        Engine.DestroyNow(old);
        Assert.Null(Info.goUIInfo);
        HUDInfo.ShowErrorMsg("again");
        Assert.Equal((true, "again"), At("Line"));
    }

    [Fact]
    public void The_short_info_of_an_NPC_is_shown_and_hidden_by_the_script()
    {
        Template("UIHudMsg", Hud);
        LuaClass("HudLua", "ShowItemMiniInfo", "ShowNPCMiniInfo", "HideMiniInfo");
        // Brings up the HUD, and with it the script that the calls below speak to. The item is
        // null, so nothing about it appears in the record.
        HUDInfo.ShowErrorMsg("");
        Info.ShowUIMiniItem(null, anchor);
        Info.ShowUIMiniNPC(201, 5, null);
        Info.HideUIMiniItem();
        Assert.Equal("ShowNPCMiniInfo 201 5, HideMiniInfo", Told());
    }

    [Fact]
    public void A_new_line_is_shown_even_if_a_pause_has_stopped_the_last_one()
    {
        Template("UIHudMsg", Hud);
        HUDInfo.ShowErrorMsg("first");
        var clip = Info.goUIInfo!.Find("Line")!.Get<Animator>()!;
        clip.Active = false;
        HUDInfo.ShowErrorMsg("second");
        Assert.True(clip.Active);
    }

    [Fact]
    public void Waiting_error_messages_follow_one_another()
    {
        Template("UIHudMsg", Hud);
        HUDInfo.ShowErrorMsg("first");
        var lines = Info.goUIInfo!.Get<UIHUDNotifyText>()!;
        // The message is put straight into the waiting list. A click on the background then ends
        // "first" early and brings up "second".
        lines.lstMsg.Add(new() { msg = "second" });
        lines.OnBtnBG();
        Assert.Equal((true, "second"), At("Line"));
        Pass(1.8f);
        Assert.False(At("Line").Shown);
    }

    [Fact]
    public void The_panel_of_a_message_fits_its_text_and_a_new_message_has_its_full_time()
    {
        Template("UIHudMsg", Hud);
        Info.ShowMsg(new("a"));
        // The text's rect is 300 by 30, and the background comes out 20 wider and 40 higher.
        Assert.Equal(new Vector3(320, 70, 1), Info.goUIInfo!.Find("Panel/Back")!.LocalScale);
        Pass(2);
        // "b" arrives two seconds into the time of "a". It is still there 2.8 seconds later, when
        // the time of "a" has long run out, and gone after 3.1.
        Info.ShowMsg(new("b", new(0, 1, 0)));
        Pass(2.8f);
        Assert.Equal((true, "b"), (Info.goUIInfo.Find("Panel")!.Active, At("Panel/Text").Text));
        Pass(0.3f);
        Assert.False(Info.goUIInfo.Find("Panel")!.Active);
    }

    [Fact]
    public void A_banner_shows_in_its_style_alone()
    {
        Template("UIHudMsg", Hud);
        HUDInfo.ShowBannerMsg(0, "title", "x");
        Assert.Equal((true, "title", false), (At("Small").Shown, At("Small").Text, At("Big").Shown));
        HUDInfo.ShowBannerMsg(2, "", "big");
        Assert.Equal((false, true, "big"), (At("Small").Shown, At("Big").Shown, At("Big").Text));
        Pass(2.9f);
        Assert.False(At("Big").Shown);
        // Style 5 lies beyond the three entries of arSub. No panel shows, yet the message is
        // remembered as a duplicate.
        HUDInfo.ShowBannerMsg(5, "", "none");
        Assert.Equal(
            (false, false, true),
            (At("Small").Shown, At("Big").Shown, Info.goUIInfo!.Get<UIHUDCenterBanner>()!.CheckDup("none"))
        );
    }

    [Fact]
    public void A_script_that_hears_that_a_banner_goes_finds_it_inactive()
    {
        Template(
            "UIHudMsg",
            """
            { "components": [ { "type": "UIHUDCenterBanner", "arSub": ["@Small"] }, { "type": "UILuaNode", "sClassName": "HudLua" } ],
              "nodes": [ { "name": "Small", "components": [
                { "type": "UIComponentLua", "nodeEvent": "@:UILuaNode", "sEventOnDisable": "OnBannerGone" },
                { "type": "UIHUDCenterBannerSubPanel" } ] } ] }
            """
        );
        // The handler stores what it finds in the global seen. If it never ran, seen would be nil
        // and not false, so the test also proves that the event came.
        Lua(
            "HudLua = {new = function(hud) return {mt = {OnBannerGone = function() seen = hud.Node:Find('Small').Active end}} end}"
        );
        HUDInfo.ShowBannerMsg(0, "", "x");
        // Switches off an ancestor and not the banner, so Small reads as inactive only if the
        // banner switches its own node off before the script hears of it.
        canvas.Active = false;
        Assert.Equal(false, Lua("return seen"));
    }

    [Fact]
    public void A_change_of_combat_power_is_shown_once()
    {
        Template("UIHudMsg", Hud);
        var user = new UserSelf();
        void Combat(int power, int cause, int type = ATTR_USER) =>
            user.mAttr.AddUpdate(new(new() { Type = type, Combat = power }), true, cause);
        Combat(1000, 0);
        // Entering twice must not make a later change count twice. The power known by now, 1000,
        // is the starting point and is not shown as a gain.
        Info.EnterLobby();
        Info.EnterLobby();
        Pass(0.05f);
        Assert.False(At("Combat/Up").Shown || At("Combat/Down").Shown);

        // A rise caused by a new level is held back: the old value stays 1000 and nothing shows.
        // The second call is for another type and must not be taken for the user's power.
        Combat(1100, EVENT_ATTR_LEVEL_INC);
        Combat(5, 0, ATTR_TOTAL);
        Scheduler.Instance.DoUpdate(0);
        Assert.Equal((1000, false), (Info.nOldCombat, At("Combat/Up").Shown));
        // Both changes come before one update and are shown as one. The text counts from the last
        // value shown, 1250 - 1000 = 250, so the rise held back is included and the dip to 1090 is
        // not seen.
        foreach (int step in (int[])[1090, 1250]) // a win brings experience and a gift
            Combat(step, 0);
        Scheduler.Instance.DoUpdate(0);
        Assert.Equal((true, "+250"), At("Combat/Up"));

        Combat(1200, 0);
        Scheduler.Instance.DoUpdate(0);
        Assert.Equal((false, true), (At("Combat/Up").Shown, At("Combat/Down").Shown));
        Pass(0.3f);
        // The number runs from 0 to its final value. After 0.3 seconds it is on its way to -50,
        // which it has reached at 0.7.
        Assert.InRange(int.Parse(At("Combat/Down").Text), -35, -15);
        Pass(0.4f);
        Assert.Equal((true, "-50"), At("Combat/Down"));
        Pass(1.5f);
        Assert.False(At("Combat/Down").Shown);
    }

    [Fact]
    public void Texts_of_gains_rise_in_turn_and_fade()
    {
        var holder = new Node("gains", canvas);
        var gains = holder.Add<UIHUDGainTxt>();
        gains.goGainTxtPrefab = new Node("text", holder);
        new Node("label", gains.goGainTxtPrefab).Add<UITextLocalize>();
        gains.trGainTxtParent = new Node("parent", holder);
        foreach (string text in (string[])["a", "b", "c"])
            gains.ShowMsg(text, new(1, 0, 0));
        Pass(0.05f);
        // One text has started and two wait, so texts added together do not lie on top of one
        // another.
        Assert.Equal((1, 2), (gains.lstMsgObj.Count, gains.lstMsg.Count));
        Pass(0.8f);
        Assert.Equal(3, gains.lstMsgObj.Count);
        Pass(0.4f);
        var first = gains.lstMsgObj[0].txtMsg!;
        // After 1.25 seconds the first text has risen by 50 and is half transparent.
        Assert.Equal(
            ("a", 50, 0.5f),
            (first.Text, MathF.Round(first.Node.LocalPosition.Y), MathF.Round(first.Color.A, 2))
        );
        Pass(3);
        Assert.Equal((0, 0), (gains.lstMsgObj.Count, gains.trGainTxtParent.ChildCount));
    }

    [Fact]
    public void Gained_items_come_in_rows_of_five()
    {
        var row = Make<UIList>("row", canvas);
        var icon = Make<UIHUDGainIconNode>("icon", row.Node);
        (icon.txtName, icon.txtNum) = (Make<UITextLocalize>("name", icon.Node), Make<UITextLocalize>("num", icon.Node));
        row.mDuplicateFrom = icon;
        // The node is inactive while the component is added, so that uilstIcons is set before it
        // is enabled.
        var gains = new Node("gains", canvas) { Active = false }.Add<UIHUDGainIcon>();
        gains.uilstIcons = row;
        gains.Node.Active = true;
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow { Idx = 1, Name = "铜钱" },
                },
            }
        );

        // Twelve items make batches of 5, 5 and 2. Only item 1 has a row with a name, so the
        // second name stays empty, and the numbers are too large for an int.
        gains.ShowGainList(Enumerable.Range(1, 12).Select(i => new ItemIdxNumPair(i, 3_000_000_000 + i)).ToList());
        Pass(0.4f);
        var nodes = row.lstItems.ConvertAll(item => (UIHUDGainIconNode)item);
        Assert.Equal([-400, -200, 0, 200, 400], nodes.Select(node => node.Node.LocalPosition.X));
        Assert.Equal("铜钱", nodes[0].txtName!.Text);
        Assert.Equal("", nodes[1].txtName!.Text);
        Assert.Equal("3000M", nodes[4].txtNum!.Text);
        Assert.True(nodes[4].Node.Active);
        // The times fit one second plus 0.3 for each item: 2.5 for five and 1.6 for two.
        Assert.Equal([2.5f, 2.5f, 1.6f], gains.qBatches.Select(batch => batch.fTotalTime));
        Pass(6);
        // After 6.4 seconds the first two batches, 5 seconds together, are over, and the last runs
        // until 6.6. Its two icons are centred anew, so the first moves from -400 to -100.
        Assert.Equal((1, 2, -100), (gains.qBatches.Count, row.ActiveCount, row.At(0)!.Node.LocalPosition.X));
        Pass(2);
        Assert.Equal((0, false, false), (gains.qBatches.Count, gains.bIsShowing, row.Node.Active));
    }

    UISystemBroadcast Banner()
    {
        Template(
            "UISysBroadCast",
            """
            { "components": [ { "type": "UISystemBroadcast", "goPanel": "@Panel", "txtChat": "@Panel" } ], "nodes": [ { "name": "Panel", "components": [ { "type": "UITextLocalize" } ] } ] }
            """
        );
        UISystemBroadcast.MakeSureUIExist();
        Pass(0.05f);
        return UISystemBroadcast.Instance!;
    }

    static void Say(int channel, string text) =>
        UISystemBroadcast.Instance!.OnChatUpdate(new(new() { ArgA = channel, ArgStr = "text=" + text }));

    [Fact]
    public void No_announcement_is_cut_short_by_one_that_comes_as_it_ends()
    {
        var banner = Banner();
        Say(CHAT_CHANNEL_SYSTEMPOPUP, "first");
        Say(CHAT_CHANNEL_SYSTEMPOPUP, "second");
        // Stops just before "first" ends, so that the four announcements below arrive around the
        // moment of the change.
        Pass(13.4f);
        for (int i = 0; i < 4; i++)
        {
            Say(CHAT_CHANNEL_SYSTEMPOPUP, $"{i}");
            Pass(0.05f);
        }
        var seconds = new Dictionary<string, float>();
        // Adds up the time for which each text is seen; the texts are keys and must differ. Five
        // announcements need about 1350 frames, so the limit only ends a banner that never stops.
        for (int frame = 0; banner.isplaying && frame < 3000; frame++)
        {
            string line = banner.txtChat!.Text;
            seconds[line] = seconds.GetValueOrDefault(line) + 0.05f;
            Pass(0.05f);
        }
        Assert.Equal("second 0 1 2 3", string.Join(' ', seconds.Keys));
        Assert.All(seconds.Values, shown => Assert.InRange(shown, 13.3f, 13.6f));
    }

    [Fact]
    public void A_banner_that_was_switched_off_goes_on_with_the_next_announcement()
    {
        var banner = Banner();
        Say(CHAT_CHANNEL_SYSTEMPOPUP, "cut off");
        Say(CHAT_CHANNEL_SYSTEMPOPUP, "last");
        // Switching off loses the running announcement but not the waiting one, which starts as
        // soon as the banner is enabled.
        banner.Node.Active = false;
        Assert.False(banner.goPanel!.Active);
        banner.Node.Active = true;
        Assert.Equal((true, "last"), (banner.goPanel.Active, banner.txtChat!.Text));
    }

    [Fact]
    public void Announcements_of_the_server_are_shown_one_by_one_and_the_oldest_are_dropped()
    {
        var banner = Banner();
        // Ordinary chat comes through the same call and must not start the banner.
        Say(CHAT_CHANNEL_WORLD, "chat");
        Assert.False(banner.isplaying);
        Say(CHAT_CHANNEL_SYSTEMPOPUP, "one");
        Say(CHAT_CHANNEL_SYSTEMPOPUP, "two");
        Assert.Equal((true, "one"), (banner.goPanel!.Active, banner.txtChat!.Text));
        Pass(13.6f);
        Assert.Equal((true, "two"), (banner.goPanel.Active, banner.txtChat.Text));
        // "two" is still showing, so all fifty have to wait. The queue keeps 20, which are 30 to
        // 49, and the oldest one left is "30".
        for (int i = 0; i < 50; i++)
            Say(CHAT_CHANNEL_SYSTEMPOPUP, $"{i}");
        Assert.Equal(
            (20, "30"),
            (UISystemBroadcast._broadCastList.Count, UISystemBroadcast._broadCastList.Peek().sText)
        );
    }
}
