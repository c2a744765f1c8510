/*
 * Changes the game's tables in two ways and looks at what the town makes of them. Prepare patches
 * the table and act files before the game reads them; during play, Give puts rows into the
 * server's and the client's tables alike. The parts that Play runs depend on their order: tables
 * given by one part stay for the next, screens are left open from one to another, and the clay
 * that Recipe uses up is what Gear then lacks.
 */
using Google.Protobuf;
using Orvel.Desktop;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The town with tables as another game may have them: more of some things than the sample has, and none of others.
/// </summary>
sealed class OwnTablesLeg : GoodsLeg
{
    /// <summary>
    /// Must equal the idx of the row that Gear adds to the item table.
    /// </summary>
    const int PlainDress = 10599;

    /// <summary>
    /// Five features of the lobby. The first waits for a level and a stage, the second for a flag, the third for a
    /// script. The fourth has no door in the hall, and the fifth a wrong one.
    /// </summary>
    const string Functions =
        "guideidx\tname\ttype\tfunctype\treqlevel\treqpve\trel_counter\tcheck_script_func\tres\text_params\n"
        + "1\t排行\t1\t1\t2\t1002\t0\t\tUIRank\tpic=Theme/ranks\n"
        + "2\t好友\t1\t2\t0\t0\t99\t\tUIFriends\tpic=Theme/friends\n"
        + "3\t闲聊\t1\t3\t0\t0\t0\tIsChatOpen\tUIChat\tpic=Theme/talk\n"
        + "4\t暗门\t1\t4\t0\t0\t0\t\t\t\n"
        + "5\t错字\t1\t5\t0\t0\t0\t\tUIRnk\t\n";

    /// <summary>Flint's kick as an act that all heroes have.</summary>
    const string SharedKick = """
        <Anm id="210"><SubAct TimeRange="0,40" AnmClip="105sk1"/>
          <AttackBox TimeRange="14,19"><Box HitPro="2502" Min="-1,0,0" Max="1,2,2"/></AttackBox></Anm>
        """;

    public override bool MeetsGuides => true;
    /// <summary>
    /// The steps wait for Chinese texts, such as the cover's "2级开启", and would wait in vain in
    /// another language.
    /// </summary>
    public override string Language => Game.Chinese;

    public override void Prepare(ShowOptions options)
    {
        var patches = new PatchFolder(options);
        // The lobby's features are replaced outright. The rates get their rows a second time
        // without the header, so a header with three rows becomes a header with six. The two VIP
        // rows are put at the end, which relies on the table's text ending in a line break.
        patches.Change(
            "conf/table.bytes",
            ("FuncOpen", _ => Functions),
            ("GachaRateConf", text => text + text[(text.IndexOf('\n') + 1)..]),
            ("VipConfig", text => text + "4\t过客\t累计充值 198 元\n5\t老翁\t累计充值 328 元\n")
        );
        // Act 210 of 105 is renumbered to 219, so that this hero has no 210 of his own and the
        // shared one, added to 100, is what counts for him. Kite keeps her own 210, and Moves
        // compares the two. A Replace that finds nothing changes nothing and raises no error, so
        // the patterns must match the act files to the letter.
        patches.Change(
            "conf/act.bytes",
            ("105", text => text.Replace("<Anm id=\"210\"", "<Anm id=\"219\"")),
            ("100", text => text.Replace("</AnmType>", SharedKick + "</AnmType>"))
        );
        patches.List();
    }

    public override IEnumerable<object> Play()
    {
        // Announced before the hall is built, since the fifth row of Functions causes this
        // message.
        ExpectInLog("the hall has no door \"UIRnk\"");
        yield return Shown("UILogin/Start");
        // The third row of Functions names this script, so it has to exist before the lobby asks
        // for it. It answers false, which keeps the chat covered.
        Run("function IsChatOpen() return false end");
        yield return LogIn();
        yield return Doors();
        yield return LongLetter();
        yield return LongLists();
        yield return RisingPrice();
        yield return NoLotsAndNoWood();
        yield return Recipe();
        yield return Gear();
        yield return Moves();
        Run("UIFeedBack.SendSuccessed()"); // as after a report, though no screen has sent one
        yield return Reads("UIHudMsg", "收到了，谢谢！");
    }

    static void Run(string source) => ScriptMgr.Instance.env.Run(source, "tour");

    /// <summary>
    /// Gives the server and the client rows of a table: in addition to those that it has, or in their place if
    /// <paramref name="alone"/> is set.
    /// </summary>
    void Give<T>(int type, string rows, bool alone = false)
        where T : IMessage<T>, new()
    {
        // Merging protobuf messages appends repeated fields: three old rows and two given ones
        // make five, the new ones last. A given row does not replace an old one with the same idx;
        // both stay in the table.
        var table = new T();
        if (!alone)
            table.MergeFrom(Server.Tables.Files[type]);
        // The rows come as JSON objects with commas between them and no brackets around them. The
        // parser throws on a field that the message type does not have.
        table.MergeFrom(JsonParser.Default.Parse<T>($$"""{"item":[{{rows}}]}"""));
        // Both sides need the same table, or the client would show a price or recipe other than
        // the one the server applies.
        Server.Tables.Add(type, table);
        ServerConfigMgr.Instance.SetConfigFromBuffer(type, table.ToByteArray());
    }

    IEnumerable<object> Doors()
    {
        // The ranks ask for level 2 and stage 1002, and the cover names one unmet condition: first
        // the level, and after the first stage has brought level 2, the stage.
        yield return Reads("UILobby/UIRank/Cover", "2级开启");
        yield return HavePassed(TileMarket);
        yield return GainsGone();
        yield return Reads("UIHudMsg", "2 级");
        yield return Tap("UILobby/UISettings");
        yield return Back();
        yield return Reads("UILobby/UIRank/Cover", "通关1-2开启");
        Check(Find("UILobby/UIFriends/Cover") != null, "who waits for a flag is covered");
        Check(Find("UILobby/UIChat/Cover") != null, "who waits for a script is covered");
        yield return Pause(3);
        yield return Picture("doors");
        yield return HavePassed(KilnYard);
        // The announcement must come and go by itself before the cover is looked for.
        yield return Shown("UIFuncOpen");
        yield return Gone("UIFuncOpen");
        Check(Find("UILobby/UIRank/Cover") == null, "the ranks are open");
    }

    /// <summary>
    /// Shows a letter that is longer than its box. The stand-in writes none so long, so the leg gives it to the client.
    /// </summary>
    IEnumerable<object> LongLetter()
    {
        // The doubled backslash leaves a backslash and an n in the text, which the JSON of the
        // letter reads as a line break. A real line break inside a JSON string would be invalid.
        string body = string.Concat(Enumerable.Range(1, 30).Select(line => $"{line}. 打完了来火塘坐坐。\\n"));
        var record = new Entity.Event { Id = 1, ArgStr = $$"""{"title":"见面礼","body":"{{body}}"}""" };
        Me.mMailManager.AddUpdateMail(new GameMail(record), true);
        yield return Tap("UILobby/UIMail");
        // The row is found by the id given above, as other letters may lie in the list.
        yield return Tap("the long letter", () => Widget<UIMailBtn>("UIMail/Letters", row => row.mMail?.id == 1));
        yield return WideAndNarrow("letter");
        yield return DrawUp("UIMail/Open/Text");
        yield return Picture("letter-below");
        yield return Back();
    }

    /// <summary>
    /// Both lists were lengthened in Prepare. The shop stays open at the end, and RisingPrice goes
    /// on in it.
    /// </summary>
    IEnumerable<object> LongLists()
    {
        yield return Tap("UILobby/UIShop");
        yield return Tap("UIShop/LotsTab");
        yield return DrawUp("UIShop/Rates/List");
        yield return WideAndNarrow("rates");
        yield return Tap("UIShop/ChargeTab");
        yield return DrawUp("UIShop/Vip/List");
        yield return WideAndNarrow("vip");
    }

    IEnumerable<object> RisingPrice()
    {
        const string buy = "UIShop/Supplies/Energy/Buy";
        // The two rows set the price after one purchase to 15 and after two to 25; the first
        // price, 10, is in the table already. From 60 jade the purchases leave 50 and then 35.
        Give<Config.VariableBase>(
            Codes.CFG_VARIABLE_BASE,
            """{"idx":502002,"val":15,"var_idx":-1,"var_val":1},{"idx":502002,"val":25,"var_idx":-1,"var_val":2}"""
        );
        yield return HaveExactly(Jade, 60);
        yield return Tap("UIShop/SuppliesTab");
        yield return Reads(buy, "10");
        yield return Tap(buy);
        yield return Owns(Jade, 50);
        yield return Reads(buy, "15");
        // The same button is tapped twice, so the second tap has to wait until it takes one again.
        yield return ButtonReady();
        yield return Tap(buy);
        yield return Owns(Jade, 35);
        yield return Reads(buy, "25");
        yield return Back();
    }

    IEnumerable<object> NoLotsAndNoWood()
    {
        // Clay is now the only thing in the mall, so there are neither lots nor wood to sell.
        // Nothing puts the old rows back, and the parts after this one play with them gone.
        Give<Config.ItemMall>(
            Codes.CFG_ITEM_MALL,
            """
            {"id":4,"mall":1,"num":1,"name":"细泥","dst_idx":40001,"dst_num":1,"src_idx":501001,"src_num":20,
             "var_idx":1610000004,"var_num":1}
            """,
            alone: true
        );
        yield return Tap("UILobby/UIShop");
        // Finding the charge tab proves that the shop is open; otherwise the missing tab for lots
        // would prove nothing.
        Check(
            Find("UIShop/ChargeTab") != null && Find("UIShop/LotsTab") == null,
            "without lots there is no tab for them"
        );
        yield return Pause(0.4f);
        yield return Picture("no-lots");
        yield return Tap("UIShop/Money/Energy/Add");
        yield return Shown("UIRefill/Jade");
        Check(Find("UIRefill/Wood") == null, "without wood there is no card for it");
        yield return Pause(0.4f);
        yield return WideAndNarrow("no-wood");
        // One step back leaves the refill, the second the shop.
        yield return Back();
        yield return Back();
    }

    IEnumerable<object> Recipe()
    {
        // The only recipe turns two clay into one glaze. Four clay are enough for exactly two
        // rounds, after which none is left. The bag stays open for Gear.
        Give<Config.ItemTransform>(
            Codes.CFG_ITEM_TRANSFORM,
            """{"id":305,"type":2,"dst_idx_a":40002,"dst_num_a1":1,"src_idx_a":40001,"src_num_a":2}""",
            alone: true
        );
        yield return HaveExactly(Clay, 4);
        yield return HaveExactly(Glaze, 0);
        yield return Tap("UILobby/UIBag");
        yield return Tap("UIBag/WorkshopTab");
        yield return Make(Glaze);
        yield return Owns(Glaze, 1);
        yield return Make(Glaze);
        yield return Owns(Glaze, 2);
        yield return GainsGone();
        yield return Picture("recipe");
    }

    /// <summary>
    /// The heroes' screen shows how strong changed moves are. Kite's fans hit twice as hard, and she has an act 210 of
    /// her own; Flint has the one that all heroes share.
    /// </summary>
    IEnumerable<object> Moves()
    {
        // Set in the client's loaded hit data before the screen is opened, which then has to show
        // the new strength.
        PlayerHitProMgr.Instance().Find(1001)!.mDamage.fAttackDamage = 2;
        yield return Tap("UILobby/Heroes");
        yield return Tap("Kite", () => Widget<UIRoleBtn>("UIHeroes/List", card => card.nClass == Kite));
        yield return Tap("UIHeroes/MovesTab");
        yield return Tap("UIHeroes/Slots/Slot:003");
        yield return Reads("UIHeroes/Skill", "180%");
        yield return Tap("UIHeroes/Slots/Slot:001");
        yield return Reads("UIHeroes/Skill", "149%");
        // No slot is tapped after the change of hero, so the number read belongs to the slot that
        // the screen then shows.
        yield return Tap("Flint", () => Widget<UIRoleBtn>("UIHeroes/List", card => card.nClass == Flint));
        yield return Reads("UIHeroes/Skill", "210%");
        yield return Back();
    }

    /// <summary>
    /// Gives null when the bag has no button of this kind. The patterns that test the result do not
    /// match null, so a missing item cannot pass for one without a picture.
    /// </summary>
    static Image? IconOf(int kind) => ItemButton("UIBag/Gear", kind)?.Get<UIItemButton>()?.imIcon;

    IEnumerable<object> Gear()
    {
        Give<Config.ItemBase>(
            Codes.CFG_ITEM_BASE,
            """
            {"idx":10599,"name":"松烟","model":"1052","type":1,"subclass":45,"cls":105,"max_stack":1,"field_def":2}
            """
        );
        // The attribute is 0 at level 1, where no value is given, and 40 at level 5. Spread over
        // four levels that makes 10 for each, the "+10" read below and the gain in attack at the
        // end.
        Give<Config.AttrGroup>(
            Codes.CFG_ATTR_GROUP,
            """{"idx":11,"type":200,"lvl":1,"attr":10002},{"idx":11,"type":200,"lvl":5,"attr":10002,"attr_val_min":40}""",
            alone: true
        );
        yield return HaveItem(PlainDress, 1);
        yield return Tap("UIBag/GearTab");
        yield return TapItem("UIBag/Gear", PlainDress);
        yield return Reads("UIItemView", "松烟");
        yield return GainsGone();
        yield return Picture("plain-dress");
        yield return Tap("UIItemView/Close");
        Check(IconOf(PlainDress) is { IsLive: false }, "a dress without a picture shows none, not even the last one");
        yield return Picture("no-picture");
        // The dress goes and the wraps come, to see that the place which showed no picture shows
        // one again.
        yield return HaveExactly(PlainDress, 0);
        yield return HaveItem(GlazedWraps, 1);
        yield return Until(
            "what takes its place shows its own picture",
            () => IconOf(GlazedWraps) is { IsLive: true, Sprite.Name: "wraps_glazed" }
        );

        // Coins are provided and clay is at zero since Recipe, so the refusal can only be about
        // clay.
        yield return HaveExactly(Coin, 100);
        yield return TapItem("UIBag/Gear", Wraps);
        yield return Reads("UIItemView/Attrs", "+10");
        yield return TapCaption("UIItemView/Actions", "升 级");
        yield return Refused("细泥不够");
        yield return HaveExactly(Clay, 2);
        // Read right before the upgrade, so that the difference of 10 is the upgrade's alone.
        int attack = Me.mRole!.MainAttr!.atk;
        yield return TapCaption("UIItemView/Actions", "升 级");
        yield return Until("the hero has what was promised", () => Me.mRole.MainAttr.atk == attack + 10);
        yield return Tap("UIItemView/Close");
        yield return Back();
    }
}
