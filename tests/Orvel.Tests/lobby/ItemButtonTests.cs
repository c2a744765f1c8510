/*
 * Turns items into the texts, icons and badges of buttons, and checks the lists, flying icons and
 * fragment bars built around them. Button and List create widgets whose fields are set before
 * activation; ShowItem or ShowItemList then supplies temporary items, items from NewItem, or ones
 * the player owns through Own, which pushes a server record. Counts that run, buttons that pop up
 * and icons that fly depend on the engine's steps, so those tests choose step lengths that land
 * between two changes. What a button sends out is read from Sent for the server, Told for scripts
 * and a Listener for nodes.
 */
namespace Orvel.Tests;

/// <summary>Items on buttons, in lists and in flight.</summary>
public class ItemButtonTests : LobbyParts
{
    /// <summary>
    /// The author callback runs after the default texts and switcher are set, so it can replace
    /// them, and still before the node is activated.
    /// </summary>
    static UIItemButton Button(Action<UIItemButton>? author = null) =>
        New<UIItemButton>(button =>
        {
            (button.ltxtNameNum, button.ltxtNameNum2, button.lockStateCs) = (Text, Text, Switcher);
            author?.Invoke(button);
        });

    /// <summary>
    /// A hidden count takes its prefix with it. The standard format obeys the mode, but the short
    /// format shows even a 0 under eBEOneHide, as "x0". It also drops the fraction: 12,345,678
    /// becomes "12M".
    /// </summary>
    [Theory]
    [InlineData(1, eShowNumMode.eBEOneHide, false, "")]
    [InlineData(5, eShowNumMode.eBEOneHide, false, "x5")]
    [InlineData(0, eShowNumMode.eZeroHide, false, "")]
    [InlineData(1, eShowNumMode.eZeroHide, false, "x1")]
    [InlineData(0, eShowNumMode.eShowAll, false, "x0")]
    [InlineData(0, eShowNumMode.eBEOneHide, true, "x0")]
    [InlineData(12_345_678, eShowNumMode.eBEOneHide, true, "x12M")]
    public void A_button_may_hide_small_counts_of_its_item(long count, eShowNumMode mode, bool isShort, string expected)
    {
        var button = Button(b =>
            (b.mShowNumMode, b.eNumType, b.sNumberPrefix) = (
                mode,
                isShort ? UIUtils.eUINumberType.KMB : UIUtils.eUINumberType.standard,
                "x"
            )
        );
        button.ShowItem(Item.CreateTempItem(Gold, count));
        Assert.Equal(("coins", expected), (button.ltxtNameNum!.Text, button.ltxtNameNum2!.Text));
    }

    [Fact]
    public void A_button_without_an_item_is_empty()
    {
        var button = Button(b =>
            (b.imIcon, b.picRank, b.lstStarBG) = (New<Image>(), New<UIFramedImage>(), Rows<UIListItem>())
        );
        // The sword comes first so that there is an icon and three stars to clear. Kind 999 then
        // has to leave mItem null and remove both.
        button.ShowItem(NewItem(5, Sword));
        Assert.Equal((true, 3), (button.imIcon!.Node.Active, button.lstStarBG!.ActiveCount));
        button.ShowItem(Item.CreateTempItem(999, 1));
        Assert.Null(button.mItem);
        Assert.Equal("", button.ltxtNameNum!.Text);
        Assert.False(button.imIcon.Node.Active);
        Assert.Equal(0, button.lstStarBG.ActiveCount);
    }

    [Fact]
    public void A_count_runs_to_its_new_value()
    {
        var button = Button();
        button.ShowItem(Item.CreateTempItem(Gold, 100));
        button.PlayNumRunning(200);
        // One step of 0.02 s already covers half the way from 100 to 200. The twelve that follow
        // check that the count ends exactly on 200 and does not run past it.
        engine.Step(0.02f);
        Assert.Equal("150", button.ltxtNameNum!.Text);
        for (int i = 0; i < 12; i++)
            engine.Step(0.02f);
        Assert.Equal("200", button.ltxtNameNum.Text);
    }

    [Fact]
    public void A_click_goes_to_one_receiver_and_a_press_to_both()
    {
        var ear = New<TouchStage.Listener>();
        // With both receivers set, pressing and releasing each report sPressEvent to the node and
        // to the script, while the click's sEvent reaches only the node in goEvent.
        var button = Button(b =>
            (b.goEvent, b.nodeEvent, b.sEvent, b.sPressEvent) = (ear.Node, Script("Began", "Went"), "Began", "Went")
        );
        button.ShowItem(NewItem(5, Sword));
        button.OnPointerDown(new());
        button.OnPointerUp(new());
        button.OnPointerClick(new());
        Assert.Equal(("Went, Went, Began", "Went, Went"), (ear.Take(), Told()));
        Assert.Same(button, UIItemButton.lastClicked);
    }

    [Fact]
    public void The_lock_of_a_button_asks_the_server_to_lock_or_unlock_the_item()
    {
        var button = Button();
        button.ShowItem(NewItem(5, Sword));
        button.OnLockStateChange();
        // The first request leaves the item as it was, since the lock is the server's to set. The
        // test plays the server by changing Status, and shows the item again so the button sees
        // it.
        button.mItem!.src.Status = OBJECT_STATUS_LOCKED;
        button.ShowItem(button.mItem);
        button.OnLockStateChange();
        Assert.Equal([(EVENT_ITEM_LOCK, 5L), (EVENT_ITEM_UNLOCK, 5L)], Sent().Select(ev => (ev.Idx, ev.Pid)));
    }

    /// <summary>
    /// An empty text drops the prefix too. Modes differ in whether they blank the text or hide the
    /// whole node: level 0 gives "" in a visible badge for eNumberZeroHide, but a hidden one for
    /// eHideBEZero. eNumberMinus1 shows 3 as "+2", and eNumberZeroHideAndAddZero shows 3 as "+20"
    /// but 1 as "+1".
    /// </summary>
    [Theory]
    [InlineData(eShowAttrMode.eNumber, 0, "+0", true)]
    [InlineData(eShowAttrMode.eNumberZeroHide, 0, "", true)]
    [InlineData(eShowAttrMode.eNumberMinus1, 1, "", true)]
    [InlineData(eShowAttrMode.eNumberMinus1, 3, "+2", true)]
    [InlineData(eShowAttrMode.eHideBEZero, 0, "", false)]
    [InlineData(eShowAttrMode.eNumberZeroHideObject, 2, "+2", true)]
    [InlineData(eShowAttrMode.eNumberZeroHideAndAddZero, 0, "+1", false)]
    [InlineData(eShowAttrMode.eNumberZeroHideAndAddZero, 1, "+1", true)]
    [InlineData(eShowAttrMode.eNumberZeroHideAndAddZero, 3, "+20", true)]
    public void Badges_show_the_level_of_an_item_as_their_mode_says(
        eShowAttrMode mode,
        int level,
        string text,
        bool isShown
    )
    {
        var badge = New<UITextLocalize>();
        var button = Button(b =>
            b.lstAttrCtrl.Add(
                new()
                {
                    nAttrType = ATTR_UPGRADE_STAR,
                    mMode = mode,
                    sLevelPrefix = "+",
                    rect = badge.Rect,
                }
            )
        );
        var item = NewItem(5, Sword);
        // The button finds the level among the item's children, so the attribute has to be
        // attached before ShowItem reads it.
        DataTreeNodeUtils.SetParent(GameAttr.CreateTempAttr(ATTR_UPGRADE_STAR, level), item);
        button.ShowItem(item);
        Assert.Equal((text, isShown), (badge.Text, badge.Node.Active));
        // Without an item the badge is hidden, also in those modes that keep it visible at level
        // 0.
        button.ShowNullItem();
        Assert.False(badge.Node.Active);
    }

    [Fact]
    public void A_button_follows_its_own_item_and_takes_another_of_its_kind_when_that_is_gone()
    {
        Own(Sword, 1, 21);
        Own(Sword, 1, 22);
        var button = Button();
        button.Node.Add<UIItemButtonAutoUpdatePackage>();
        button.ShowItem(self.mPackage.FindByID(22));
        // The record has the same Id and a new Stamp. The button must show the new data without
        // another ShowItem.
        Push(
            new Entity.Item
            {
                Id = 22,
                Pid = 7,
                Idx = Sword,
                Num = 1,
                Stamp = 9,
            }
        );
        Assert.Equal((22, 9), (button.mItem!.id, button.mItem.src.Stamp));
        // A count of 0 removes an item from the package. The button moves on to sword 21, and once
        // that is gone too, to an item of the same kind with id 0 and count 0, so it still shows
        // what is missing.
        Own(Sword, 0, 22);
        Assert.Equal(21, button.mItem.id);
        Own(Sword, 0, 21);
        Assert.Equal((Sword, 0L), (button.mItem.idx, button.mItem.num));
        // An inactive button does not follow the package, so the new sword 23 is not picked up and
        // the id stays 0.
        button.Node.Active = false;
        Own(Sword, 1, 23);
        Assert.Equal(0, button.mItem.id);
    }

    UIItemButtonList List(Action<UIItemButtonList>? author = null) =>
        New<UIItemButtonList>(list =>
        {
            list.uilst = Rows<UIListItem>(row =>
                row.Node.Add<UIItemButton>().ltxtNameNum = row.Node.Add<UITextLocalize>()
            );
            author?.Invoke(list);
        });

    /// <summary>
    /// Writes the count of each button's item, with "-" for a button that has none.
    /// </summary>
    static string Shown(UIItemButtonList list) =>
        string.Join(' ', Enumerable.Range(0, list.Count).Select(i => list.At(i)!.mItem?.num.ToString() ?? "-"));

    [Fact]
    public void A_list_of_items_has_a_least_and_a_most_size_and_skips_excluded_kinds()
    {
        // Of six entries only the two gold ones can be shown: the string, the null, the excluded
        // potion and the unknown kind 999 take up no button. The least size of 3 then adds one
        // empty button.
        var list = List(l => (l.nMinItemBtn, l.nMaxItemButtons, l.lstExcludeItemIdx) = (3, 4, [Potion]));
        list.ShowItemList(
            new object?[]
            {
                new ItemIdxNumPair(Gold, 1),
                "text",
                NewItem(3, Gold, 2),
                null,
                new ItemIdxNumPair(Potion, 9),
                new ItemIdxNumPair(999, 9),
            }
        );
        Assert.Equal("1 2 -", Shown(list));
        // Index 3 is past the last button and gives null. Two buttons hold gold, and FindByIdx
        // returns the first.
        Assert.Equal((null, 1L), (list.At(3), list.FindByIdx(Gold)!.mItem!.num));
        var items = Enumerable.Range(1, 9).Select(i => NewItem(i, Gold, i)).ToList();
        // A higher sort value comes first, so item 5 leads and the equal ones follow from 1. The
        // most size of 4 cuts off the rest.
        foreach (var item in items)
            item.sort = item.num == 5 ? 10 : 0;
        list.ShowItemListSort(items);
        Assert.Equal("5 1 2 3", Shown(list));
        list.Clear();
        Assert.Equal("- - -", Shown(list));
    }

    [Fact]
    public void Buttons_pop_up_one_after_the_other_and_again_when_the_list_comes_back()
    {
        // The first button appears at once and each further one after 0.1 s. Three steps of 0.05 s
        // make 0.15 s, which lies between the second button and the third.
        var list = List(l => l.fItemButtonPopInterval = 0.1f);
        list.ShowItemList(Enumerable.Range(1, 3).Select(i => NewItem(i, Gold, i)).ToList());
        Assert.Equal("1", Shown(list));
        for (int i = 0; i < 3; i++)
            engine.Step(0.05f);
        Assert.Equal("1 2", Shown(list));
        // Activating the list again restarts the sequence from its first button.
        list.Active = false;
        list.Active = true;
        Assert.Equal("1", Shown(list));
        // With its node inactive the list cannot wait for its turns, so it shows all the buttons
        // at once.
        list.Node.Active = false;
        list.ShowItemList(list.lstItems.ToList());
        Assert.Equal("1 2 3", Shown(list));
    }

    [Fact]
    public void Icons_fly_together_and_land_one_by_one()
    {
        var ear = New<TouchStage.Listener>();
        var fly = New<UIItemIconFly>(f =>
        {
            (f.picDup, f.trFlyDest, f.goEvent, f.sEvent) = (
                New<Image>(f.Node),
                new("To") { LocalPosition = new(10, 0, 0) },
                ear.Node,
                "Ended"
            );
            // A straight curve from (0, 0) to (1, 1) makes the position follow time evenly: after
            // 0.5 s of a flight of 1 s, the icons are halfway to 10, at 5.
            f.cvPos.Add(0, 0);
            f.cvPos.Add(1, 1);
        });
        for (int i = 0; i < 3; i++)
            fly.SpawnPic();
        engine.Step(0.5f);
        Assert.Equal([5f, 5f, 5f], fly.qNodes.Select(node => node.icon.Node.Position.X));
        // All three arrive at the same moment, but one lands per step, each with its own "Ended".
        // The two tiny steps below are there to land the others.
        engine.Step(0.5f);
        Assert.Equal(("Ended", 2), (ear.Take(), fly.GetFlyingCount()));
        engine.Step(0.01f);
        engine.Step(0.01f);
        Assert.Equal(("Ended, Ended", 0), (ear.Take(), fly.GetFlyingCount()));
    }

    /// <summary>
    /// The text shows the real numbers, 12/10, while the bar stops at 1. Needing 0 counts as enough
    /// and leaves the bar at 0, with no division by zero.
    /// </summary>
    [Theory]
    [InlineData(7, 10, "7/10", 0.7f, false)]
    [InlineData(12, 10, "12/10", 1, true)]
    [InlineData(0, 0, "0/0", 0f, true)]
    public void A_bar_shows_how_many_of_the_needed_fragments_are_held(
        long held,
        int needed,
        string text,
        float share,
        bool isEnough
    )
    {
        var progress = New<UIItemFragmentProgress>(p =>
            (p.ltxtName, p.ltxtNum, p.pbProg, p.goEnough, p.goNotEnough) = (
                Text,
                Text,
                New<Slider>(),
                new("Yes"),
                new("No")
            )
        );
        progress.ShowItemProgress(Item.CreateTempItem(Gold, held), needed);
        Assert.Equal(text, progress.ltxtNum!.Text);
        Assert.Equal(share, progress.pbProg!.Value);
        Assert.Equal(isEnough, progress.Enough);
        Assert.Equal(isEnough, progress.goEnough!.Active);
        Assert.Equal(!isEnough, progress.goNotEnough!.Active);
        Assert.NotEqual("", progress.ltxtName!.Text);
        progress.ShowItemProgress(null, needed);
        Assert.Equal("", progress.ltxtName.Text);
    }

    [Fact]
    public void A_bar_of_fragments_may_be_filled_before_it_is_first_shown()
    {
        var off = new Node("Card") { Active = false };
        var progress = New<UIItemFragmentProgress>(off);
        progress.imProg = UiStage.Make<Image>("Bar", progress.Node, 200);
        // The full width is 200, so 5 of 10 gives 100. The first round fills the bar while its
        // card is inactive; if the activation then took the shrunken 100 for the full width, the
        // next round would give 100 instead of 200.
        foreach (int held in (int[])[5, 10, 2])
        {
            progress.ShowItemProgress(Item.CreateTempItem(Gold, held), 10);
            Assert.Equal(held * 20, progress.imProg.Rect.Rect.Width);
            off.Active = true;
            Assert.Equal(held * 20, progress.imProg.Rect.Rect.Width);
        }
    }

    [Fact]
    public void The_text_formats_of_a_button_are_translated_together_or_not_at_all()
    {
        var button = Button();
        // The three formats are joined by ";" in a fixed order. An empty one is allowed, as in
        // "a;;c", but two parts instead of three throw before any field changes, which the last
        // check confirms.
        Assert.Equal("#NAME#;#NUM#;限制{0}使用", button.TranslationGetOuput());
        button.TranslationSetOutput("a;;c");
        Assert.Throws<ArgumentException>(() => button.TranslationSetOutput("x;y"));
        Assert.Equal(("a", "", "c"), (button.sTxtFormat, button.sTxtFormat2, button.sRoleClsLimitFormat));
    }
}
