/*
 * Builds one screen of lobby widgets in code and feeds them from the made-up player. Build first
 * loads the texts, creates the client and fills tables and player; then each panel method lays out
 * its widgets, and Hero adds a 3D figure through a second camera. Part, Text, Slot and Row are the
 * shared building blocks. Widgets are wired under an inactive node, by Filled or by hand, and
 * where one has a Show call, that comes after the node is active again.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The widgets with which the lobby shows items, costs, quests, letters and other players. The player and all he owns
/// are made up here.
/// </summary>
static partial class LobbyScene
{
    /// <summary>
    /// These ids link the item table, the player's stock, the rewards and the costs, so the same
    /// item is found in each.
    /// </summary>
    const int Gold = 501001;
    const int Jade = 501002;
    const int Energy = 502002;
    const int Clay = 40001;
    const int Glaze = 40002;
    const int Cake = 50001;

    /// <summary>
    /// Feeds both MakeTables and MakePlayer: a row added here becomes a known item and one that the
    /// player owns, so the bag is given it too.
    /// </summary>
    static readonly (int Idx, string Name, string Icon, int Quality)[] items =
    [
        (Gold, "铜钱", "coin", 1),
        (Jade, "琉璃", "jade", 4),
        (Energy, "火力", "energy", 2),
        (Clay, "细泥", "clay", 2),
        (Glaze, "釉料", "glaze", 3),
        (Cake, "甜糕", "cake", 1),
    ];

    public static void Build()
    {
        GameTexts.Load();
        UIResLoader.CreateInstance();
        GameContext.mClient = new Client();
        // The tables go in before the player, and both after the client and before the widgets
        // that show them.
        MakeTables();
        MakePlayer();
        Node screen = Ui.Screen(Palette.Night);
        Money(screen);
        Bag(Ui.Panel(screen, 64, 150, 860, 420, Palette.Ink, Palette.Paper).Node);
        Costs(Ui.Panel(screen, 64, 598, 860, 426, Palette.Ink, Palette.Paper).Node);
        Quests(Ui.Panel(screen, 996, 150, 860, 420, Palette.Ink, Palette.Paper).Node);
        People(Ui.Panel(screen, 996, 598, 860, 426, Palette.Ink, Palette.Paper).Node);
        Hero();
    }

    /// <summary>Shows a hero in front of the panel of costs.</summary>
    static void Hero()
    {
        PlayerResMgr.Init();
        int layer = Layers.Number("Player");
        var eye = new Node("Figure Camera") { LocalPosition = new(0.75f, 2.1f, -9.3f) }.Add<Camera>();
        eye.Fov = 30;
        // Sees the hero's layer alone, and clears depth but not colour, so that the figure is
        // drawn over the panels instead of wiping them out.
        eye.Mask = 1 << layer;
        eye.Clear = ClearKind.Depth;
        eye.Depth = 20;
        var hero = new Node("Hero") { Layer = layer }.Add<UIPlayer3D>();
        hero.fRotation = 140;
        hero.ShowPlayerByCls(Cast.Flint, null);
    }

    static T Part<T>(Node at, float x, float y, float width, float height)
        where T : Component, new() => Ui.Area(at, typeof(T).Name, x, y, width, height).Add<T>();

    static UITextLocalize Text(
        Node at,
        float x,
        float y,
        float width,
        float height,
        int size,
        Color color,
        Align align = Align.Left
    )
    {
        var text = Part<UITextLocalize>(at, x, y, width, height);
        text.Size = size;
        text.Color = color;
        text.Align = align;
        // The text must not catch the pointer meant for a button beneath it.
        text.TakesPointer = false;
        return text;
    }

    /// <summary>Adds a widget with its fields set before it starts, like a widget from a template.</summary>
    static T Filled<T>(Node node, Action<T> author)
        where T : Component, new()
    {
        // On an active node the component could start with empty fields. The author callback
        // therefore runs while the node is off, and callers can chain their Show call on the
        // finished widget.
        node.Active = false;
        var part = node.Add<T>();
        author(part);
        node.Active = true;
        return part;
    }

    /// <summary>
    /// Scales its parts with size: at 104 the icon is 72.8 wide and starts 15.6 from the left, and
    /// the number gets font size 20, cut down from 20.8.
    /// </summary>
    static UIItemButton Slot(Node at, float x, float y, float size)
    {
        Node slot = Ui.Panel(at, x, y, size, size, Palette.Night, Palette.Straw).Node;
        return Filled<UIItemButton>(
            slot,
            button =>
            {
                button.imIcon = Part<Image>(slot, size * 0.15f, size * 0.08f, size * 0.7f, size * 0.7f);
                button.imIcon.TakesPointer = false;
                button.ltxtNameNum2 = Text(
                    slot,
                    0,
                    size * 0.72f,
                    size - 14,
                    size * 0.24f,
                    (int)(size * 0.2f),
                    Palette.Paper,
                    Align.Right
                );
                button.eNumType = UIUtils.eUINumberType.KMB;
                button.bTextColorByRank = false;
            }
        );
    }

    static UIItemButtonList Row(Node at, float x, float y, float size, float pause)
    {
        Node holder = Ui.Area(at, "Items", x, y, 740, size);
        var layout = holder.Add<LayoutGroup>();
        layout.Kind = LayoutKind.Row;
        layout.Gap = new(14, 0);
        layout.Align = Align.Left;
        // Off until uilst is set. This also holds back the slot below, although Filled switches
        // the slot's own node on. One slot is made here; the caller passes the items later.
        holder.Active = false;
        Slot(holder, 0, 0, size).Node.Add<UIListItem>();
        var rows = holder.Add<UIList>();
        var list = holder.Add<UIItemButtonList>();
        list.uilst = rows;
        list.fItemButtonPopInterval = pause;
        holder.Active = true;
        return list;
    }

    static void Money(Node screen)
    {
        Node bar = Ui.Panel(screen, 996, 50, 860, 72, Palette.Ink, Palette.Paper).Node;
        // The widget gets its texts but no amounts here, so it has to fetch those by itself. The
        // texts hang on the bar, not on the widget's node.
        Filled<UIMoneyPl>(
            Ui.Area(bar, "Money", 0, 0, 860, 72),
            money =>
            {
                money.ltxtGold = Text(bar, 40, 0, 240, 72, 30, Palette.Flame);
                money.ltxtYB = Text(bar, 320, 0, 240, 72, 30, Palette.Glaze);
                money.ltxtEnergy = Text(bar, 600, 0, 240, 72, 30, Palette.Ember);
            }
        );
    }

    static void Bag(Node at)
    {
        Ui.Text(at, 60, 24, 740, 50, "背包 Bag", 30, Palette.Paper);
        var bag = Row(at, 60, 100, 104, 0.05f);
        // Has to be set before the items are shown. Six slots of 104 with five gaps of 14 take 694
        // of the row's 740.
        bag.nMinItemBtn = 6;
        bag.ShowItemList(Enumerable.Range(0, UserSelf.Cur!.mPackage.Count).Select(UserSelf.Cur.mPackage.At).ToList());

        Image back = Ui.Panel(at, 60, 300, 740, 44, Palette.Night, Palette.Paper);
        Image fill = Ui.Panel(back.Node, 0, 0, 740, 44, Palette.DeepGlaze, Palette.Bone);
        // The player owns 37 clay, which is set against a goal of 60, about 62 percent.
        Filled<UIItemFragmentProgress>(
                Ui.Area(at, "Fragments", 0, 0, 10, 10),
                progress =>
                {
                    progress.imProg = fill;
                    progress.ltxtName = Text(at, 60, 240, 300, 50, 28, Palette.Paper);
                    progress.ltxtNum = Text(at, 500, 240, 300, 50, 28, Palette.Paper, Align.Right);
                    // With the pivot at the middle of the left side, the fill keeps its left edge
                    // when its width changes. Anchored places the pivot, so it is set anew: 22 is
                    // half the height of 44.
                    fill.Rect.Pivot = new(0, 0.5f);
                    fill.Rect.Anchored = new(0, -22);
                }
            )
            .ShowItemProgress(UserSelf.Cur.mPackage.FindByIdx(Clay), 60);
    }

    static void Costs(Node at)
    {
        Ui.Text(at, 60, 24, 740, 50, "升级 Upgrade", 30, Palette.Paper);
        Node holder = Ui.Area(at, "Costs", 60, 100, 740, 220);
        var layout = holder.Add<LayoutGroup>();
        layout.Kind = LayoutKind.Row;
        layout.Gap = new(40, 0);
        layout.Align = Align.Left;
        // Off while line and list are wired by hand, since Filled looks after one component and
        // here two need their fields.
        holder.Active = false;
        Node line = Ui.Area(holder, "Cost", 0, 0, 160, 210);
        var cost = line.Add<UIUpgradeCostItem>();
        cost.btnCost = Slot(line, 10, 0, 140);
        cost.ltxtCost = Text(line, 0, 150, 160, 44, 26, Palette.Paper, Align.Center);
        var rows = holder.Add<UIList>();
        var all = holder.Add<UIUpgradeCost>();
        all.uilstCost = rows;
        holder.Active = true;
        // The player has gold in plenty and 46 cakes for the 5 asked, but 38 glaze for 40, so this
        // upgrade is two glaze short.
        all.ShowUpgradeConf(
            new()
            {
                CostFixIdxA = Gold,
                CostFixNumA = 50_000,
                CostFixIdxB = Glaze,
                CostFixNumB = 40,
                CostFixIdxC = Cake,
                CostFixNumC = 5,
            }
        );
        // Asked after ShowUpgradeConf, which hands over the costs; colour and words of the verdict
        // both follow from this one answer.
        bool isEnough = all.IsEnough();
        UITextLocalize verdict = Text(at, 60, 330, 740, 50, 28, isEnough ? Palette.Glaze : Palette.Ember);
        verdict.Text = isEnough ? "材料足够" : "材料不足";
    }

    static void Quests(Node at)
    {
        Node line = Ui.Area(at, "Quest", 60, 30, 740, 200);
        Image bar = Ui.Panel(line, 0, 110, 740, 30, Palette.Night, Palette.Paper);
        Filled<UIQuestBtn>(
                line,
                quest =>
                {
                    quest.ltxtName = Text(line, 0, 0, 740, 50, 32, Palette.Flame);
                    quest.ltxtReq = Text(line, 0, 50, 500, 50, 26, Palette.Paper);
                    quest.ltxtProgress = Text(line, 500, 50, 240, 50, 26, Palette.Paper, Align.Right);
                    quest.imProgQuest = Part<Image>(bar.Node, 8, 8, 724, 14);
                    quest.imProgQuest.Kind = ImageKind.Filled;
                    quest.imProgQuest.Color = Palette.Ember;
                    // The rewards hang on the panel and not on the quest line, so their list is
                    // already active while the quest widget is still off.
                    quest.lstRew = Row(at, 60, 200, 90, 0);
                }
            )
            .ShowQuest(UserSelf.Cur!.mQuestMgr.FindByIdx(1));

        Node letter = Ui.Area(at, "Mail", 60, 312, 740, 90);
        // The letter is made from an event whose ArgStr holds JSON with a title and a body.
        Filled<UIMailBtn>(
                letter,
                mail =>
                {
                    mail.ltxtTitle = Text(letter, 0, 0, 500, 40, 28, Palette.Glaze);
                    mail.ltxtContent = Text(letter, 0, 42, 740, 40, 24, Palette.Paper);
                    mail.ltxtSender = Text(letter, 500, 0, 240, 40, 24, Palette.Stone, Align.Right);
                }
            )
            .ShowMail(new(new Entity.Event { Id = 1, ArgStr = """{"title":"欢迎","body":"窑火不熄，来日方长。"}""" }));
    }

    static void People(Node at)
    {
        Node card = Ui.Panel(at, 60, 40, 740, 110, Palette.DeepGlaze, Palette.Paper).Node;
        Filled<UIUserBtn>(
                card,
                user =>
                {
                    user.ltxtName = Text(card, 40, 10, 400, 50, 32, Palette.Paper);
                    user.ltxtLvl = Text(card, 40, 58, 300, 40, 26, Palette.Flame);
                    user.ltxtOfflineTime = Text(card, 460, 30, 240, 50, 26, Palette.Paper, Align.Right);
                }
            )
            .ShowUser(UserSelf.Cur);

        Node lines = Ui.Area(at, "Attributes", 60, 180, 340, 220);
        var layout = lines.Add<LayoutGroup>();
        layout.Kind = LayoutKind.Column;
        layout.Gap = new(0, 6);
        layout.Align = Align.TopLeft;
        // As in Row, the line and the list have to be complete before they start.
        lines.Active = false;
        Node line = Ui.Area(lines, "Line", 0, 0, 340, 44);
        var attribute = line.Add<UIGameAttrLine>();
        attribute.ltxtAttrName = Text(line, 0, 0, 160, 44, 26, Palette.Paper);
        attribute.ltxtAttrNum = Text(line, 160, 0, 180, 44, 26, Palette.Flame, Align.Right);
        var rows = lines.Add<UIList>();
        var list = lines.Add<UIGameAttrLineList>();
        list.lstAttr = rows;
        lines.Active = true;
        // These three values are passed in directly; they do not come from the player's record.
        list.ShowAttr(
            new(
                new Entity.Attr
                {
                    Item =
                    {
                        new Entity.AttrItem { Type = Codes.ATTR_HP, Val = 4200 },
                        new Entity.AttrItem { Type = Codes.ATTR_ATK, Val = 310 },
                        new Entity.AttrItem { Type = Codes.ATTR_DEF, Val = 95 },
                    },
                }
            )
        );

        Node talk = Ui.Area(at, "Chat", 440, 180, 360, 220);
        Image bubble = Ui.Panel(talk, 0, 60, 300, 80, Palette.Paper, Palette.Ember);
        // The pivot goes to the top left corner, so a bubble that changes its height keeps its top
        // 60 below the top of the chat and extends downward.
        bubble.Rect.Pivot = new(0, 1);
        bubble.Rect.Anchored = new(0, -60);
        // The sid in the message is 7, the Id that MakePlayer gives the player, and his name comes
        // along in Args. Change them together.
        Filled<UIChatLine>(
                talk,
                chat =>
                {
                    chat.ltxtName1 = Text(talk, 0, 0, 360, 50, 26, Palette.Flame);
                    chat.ltxtContent1 = Text(bubble.Node, 40, 12, 280, 56, 26, Palette.Ink);
                    chat.imContent1BG = bubble;
                    chat.nPicBGHeightExtend = 40;
                }
            )
            .ShowChat(
                new(
                    new Entity.Event
                    {
                        ArgA = 1,
                        ArgB = 1,
                        ArgStr = "sid=7;text=今晚开窑吗？",
                        Args = { new Entity.EventArg { Info = "阿燧" } },
                    }
                )
            );
    }
}
