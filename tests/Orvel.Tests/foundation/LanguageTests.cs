/*
 * Covers the way from stored tables to what a player reads: numbered texts, translated labels and
 * widgets, masked words and prices, and also the tables that ServerConfigSpecial turns into
 * records or bytes. Tables are mostly written inline and wrapped by Text as if they had been
 * loaded from a file. The managers are reached through static members, so a test loads its table
 * first and only then sets a label or adds a widget. A label keeps the text it was given and
 * derives the shown one, whereas a widget has its format fields replaced when it is created.
 */
using System.Text;

namespace Orvel.Tests;

public class LanguageTests : CleanState
{
    static TextAsset Text(string text) => new("GameLang", Encoding.UTF8.GetBytes(text));

    [Fact]
    public void Numbered_texts_survive_a_broken_line()
    {
        // A backslash followed by n becomes a line break, and a third column is ignored. The later
        // row for 7 replaces the earlier one. Code 2 has no tab and is the one line reported; code
        // 8 has an empty text and counts as undefined.
        LanguageManager.ImportGameLangTxt(Text("100\tHello\\nWorld\textra\n0\tx\n7\ta\n2\n8\t\n7\tb\nabc\n3\tc"));
        Assert.Equal(
            ["Hello\nWorld", "b", "c", "Undefined #2", "Undefined #8"],
            new[] { 100, 7, 3, 2, 8 }.Select(LanguageManager.GetCodeText)
        );
        Assert.Equal("GameLang, line 4: no tab after code 2", Assert.Single(log.Errors));
        // Importing null empties the table, so 7, which was "b" a moment ago, is undefined.
        LanguageManager.ImportGameLangTxt(null);
        Assert.Equal("Undefined #7", LanguageManager.GetCodeText(7));
    }

    [Fact]
    public void Configured_texts_are_translated()
    {
        // Here the first row of a duplicate wins, the opposite of the numbered texts. "Gone" has a
        // row without a translation and gives an empty text, while "Ice" has no row and comes back
        // unchanged.
        DirectTranslationMgr.LoadFile(Text("from\tto\nFire\tFlame\nFire\tBlaze\nGone"));
        Assert.Equal(
            ["Flame", "Ice", "", "", ""],
            new[] { "Fire", "Ice", "", null, "Gone" }.Select(DirectTranslationMgr.Find)
        );
        Assert.Equal(["[Texts] id dup:Fire"], log.Warnings);
    }

    /// <summary>
    /// The columns are separated by tabs, which an editor must not turn into blanks. A row with {0}
    /// is a pattern whose captured parts go into the translation, possibly in another order.
    /// "通关瓦市开启" fits both 通关{0}开启 and {0}开启, and the more specific row has to win. The bar in 你好|再见
    /// stands for a line break.
    /// </summary>
    const string English = """
        from	to
        瓦市	Tile Market
        陶土	Clay
        第{0}关	Stage {0}
        通关{0}开启	Clear {0} first
        {0}开启	{0} on
        {0}买了{1}个{2}	{2} x{1} for {0}
        {0:D2} 天	{0:D2} d
        你好|再见	Hello|Bye
        #username#，你好！	Hello, #username#!
        """;

    /// <summary>
    /// Captured parts are translated too where a row exists: 瓦市 becomes Tile Market, while 小明
    /// stays. A text without a row of its own is translated piece by piece, between tags, line
    /// breaks and blanks. In "第关" nothing is left for {0}, so the pattern does not match. Braces
    /// inside a player's name must come through as plain characters.
    /// </summary>
    [Theory]
    [InlineData("第12关", "Stage 12")]
    [InlineData("通关瓦市开启", "Clear Tile Market first")]
    [InlineData("通关{0}开启", "Clear {0} first")]
    [InlineData("小明买了3个陶土", "Clay x3 for 小明")]
    [InlineData("07 天", "07 d")]
    [InlineData("第7{0}，你好！", "Hello, 第7{0}!")] // the name of a player
    [InlineData("你好\n再见", "Hello\nBye")]
    [InlineData("<color=#FF0000>陶土</color>x3\n第1关 瓦市", "<color=#FF0000>Clay</color>x3\nStage 1 Tile Market")]
    [InlineData("第关", "第关")]
    [InlineData("没有这一行", "没有这一行")]
    public void A_label_shows_the_translation_and_reads_back_what_was_set(string text, string shown)
    {
        DirectTranslationMgr.LoadFile(Text(English));
        var label = new Node().Add<UITextLocalize>();
        label.Text = text;
        Assert.Equal((text, shown), (label.Text, label.ShownText));
        // Verbatim works at once, without setting Text again.
        label.Verbatim = true;
        Assert.Equal(text, label.ShownText);
    }

    [Fact]
    public void The_sample_game_rewords_texts_of_the_client_in_Chinese()
    {
        // Five steps up lead from the output folder to the root of the repository, so the depth of
        // that folder matters. The test reads the table of the sample game, and rewording its rows
        // means changing the cases below.
        string file = Path.Combine(AppContext.BaseDirectory, "../../../../../content/lang/DirectTranslation.tsv");
        DirectTranslationMgr.LoadFile(new("DirectTranslation", File.ReadAllBytes(file)));
        var label = new Node().Add<UITextLocalize>();
        // 3605 seconds are one hour and five seconds; the countdown writes to the label on its own
        // node, and the table must leave that text alone.
        label.Node.Add<UICountDown>().SetCountDownSecond(3605);
        Assert.Equal("01:00:05", label.ShownText);
        (string Text, string Shown)[] cases =
        [
            (Goal("KillCount", "20"), "击碎 20 个敌人"),
            (Goal("HPAbove", "5000"), "结束时生命不低于 50%"),
            (Goal("BeHitLessThan", "20"), "被击中不超过 20 次"),
            (Goal("TimeBelow", "60"), "60 秒内通关"),
            (Goal("HitFromBackCount", "3"), "从背后打中敌人 3 次"),
            (Goal("SummonCount", "1"), "叫 1 次援助（L 键）"),
            ("下载,7%", "正在下载 7%"),
            ("下载/conf/table.bytes,7%", "正在下载 /conf/table.bytes，7%"),
        ];
        foreach (var (text, shown) in cases)
        {
            label.Text = text;
            Assert.Equal(shown, label.ShownText);
        }
        var goal = label.Node.Add<UIBattleObjectiveLine>();
        goal.ltxtObj = label;
        // #REQ# is replaced by 60 and the line is wrapped in a colour tag. The table must still
        // match inside the tag, which is what puts the blank after 60.
        goal.ShowObjectiveDetail("#REQ#秒内通关", "60", "", 1);
        Assert.Equal("<color=#373634>60 秒内通关</color>", label.ShownText);
    }

    /// <summary>
    /// The label gets the very wording that the client produces, so a change there shows up as a
    /// text without a translation. An unknown condition would end the test with a null reference.
    /// </summary>
    static string Goal(string condition, string required) =>
        BattleStar.Instance.GetBrief(condition, required)!.Describe();

    [Fact]
    public void A_widget_gets_its_formats_translated_when_it_is_created()
    {
        DirectTranslationMgr.LoadFile(Text(English));
        // The table and the loader have to be ready before Add, since the formats are translated
        // during the creation of the widget.
        UIResLoader.CreateInstance();
        var padlock = new Node().Add<UIFuncOpenLock>();
        Assert.Equal("Clear {0} first", padlock.sPVELockFormat);
        Assert.Contains("通关{0}开启", padlock.TranslationGetOriginal());
    }

    /// <summary>
    /// The widget's two formats are handled as one text joined by a semicolon. A translation
    /// containing a semicolon would make three parts of two, so the originals stay and one error is
    /// logged; an empty translation is refused likewise.
    /// </summary>
    [Theory]
    [InlineData("Clear {0}; then come")]
    [InlineData("")]
    public void A_widget_keeps_its_formats_when_a_translation_would_change_their_number(string translation)
    {
        DirectTranslationMgr.LoadFile(Text($"from\tto\n通关{{0}}开启\t{translation}"));
        UIResLoader.CreateInstance();
        var padlock = new Node().Add<UIFuncOpenLock>();
        Assert.Equal("通关{0}开启", padlock.sPVELockFormat);
        Assert.StartsWith("\"{0}级开启;通关{0}开启\" stays: ", Assert.Single(log.Errors));
    }

    [Fact]
    public void Listed_words_are_masked_in_the_order_of_the_table()
    {
        var filter = WordFilterMgr.Instance;
        // Without a table nothing is masked.
        Assert.Equal(("a bad day", false), (filter.Filt("a bad day"), filter.IsFilted("a bad day")));
        // The empty word must be passed over, as it would match anywhere. "bad" stands before
        // "ba": the other way round, "a bad day" would become "a *d day". One star replaces a
        // whole word, and capitals count, so "Bad" stays.
        filter.mConf = new()
        {
            Item =
            {
                new WordFilterRow { Word = "" },
                new WordFilterRow { Word = "bad" },
                new WordFilterRow { Word = "ba" },
            },
        };
        Assert.Equal(("a * day", "*r Bad", ""), (filter.Filt("a bad day"), filter.Filt("bar Bad"), filter.Filt(null)));
        Assert.Equal((true, false), (filter.IsFilted("bar"), filter.IsFilted("good")));
    }

    /// <summary>
    /// Whole yuan are written without a fraction. 13108001 needs exact arithmetic: near 131080 a
    /// float moves in steps of 1/64, and the price would come out as 131080.02.
    /// </summary>
    [Theory]
    [InlineData(199, "1.99元")]
    [InlineData(600, "6元")]
    [InlineData(13108001, "131080.01元")]
    [InlineData(-150, "-1.50元")]
    public void Prices_in_cents_are_written_in_yuan(int cents, string text) =>
        Assert.Equal(text, LanguageDefs.FormatCurrency(cents));

    [Fact]
    public void Stored_item_groups_keep_only_the_fields_that_a_roll_needs()
    {
        var table = new Config.ItemGroup
        {
            Item =
            {
                new ItemGroupRow
                {
                    Evt = 1,
                    ArgA = 2,
                    Brief = "字",
                    Cls = 3,
                    Weight = 4,
                    HitRateInc = 5,
                    MailTpl = 9,
                },
            },
        };
        byte[] bytes = ServerConfigSpecial.ConvertItemGroup(GameUtils.SerializeProtoObjToBuf(table));
        // The number of rows and 16 numbers of the row, then the length of the text and its three bytes.
        Assert.Equal(4 * 17 + 4 + 3, bytes.Length);
        // MailTpl is not among the stored fields, so it must be 0 before the table can equal the
        // one read back.
        table.Item[0].MailTpl = 0;
        Assert.Equal(table, ServerConfigSpecial.DeserializeItemGroup(bytes));
        Assert.Equal([0, 0, 0, 0], ServerConfigSpecial.SerializeItemGroup(new()).ToArray());
        // A text of 1025 bytes is too long for the round trip and ends in an exception, not in a
        // shortened text.
        table.Item[0].Brief = new('x', 1025);
        Assert.Throws<FormatException>(() =>
            ServerConfigSpecial.DeserializeItemGroup(ServerConfigSpecial.SerializeItemGroup(table).ToArray())
        );
    }

    [Fact]
    public void A_row_of_the_NPCs_of_a_scene_becomes_a_record()
    {
        // The first line gives no record. "x" is no number and becomes 0, and the missing last
        // column becomes an empty text.
        var npc = Assert.Single(ServerConfigSpecial.ParseSceneNPCConf(Text("head\n5\t2010\tborn\tai\tx\t1.5")));
        Assert.Equal(
            (5, 2010, "born", "ai", 0, 1.5f, ""),
            (npc.serial, npc.npcidx, npc.borneff, npc.ai, npc.attr, npc.attrref, npc.ext_params)
        );
    }

    [Fact]
    public void A_row_of_the_events_of_a_scene_becomes_a_record()
    {
        const int OneAfterNpcDie = (int)ClientDef.SceneEvent.EVENT_NPC_DIE + 1;
        const int GroupOn = (int)ClientDef.SceneEvent.EVENT_GROUP_ON;
        var events = ServerConfigSpecial.ParseSceneEvent(
            Text(
                "x\t1\t#EVENT_NPC_DIE+1\t2\t3\t#EVENT_GROUP_ON\t4\n\t7\t#EVENT_NPC_DIE+1\t2\t3\t#EVENT_GROUP_ON\t4\tGo()"
            )
        );
        // Just the second line gives a record, and its empty first column is read as idx 0. The
        // event columns accept sums such as #EVENT_NPC_DIE+1.
        var e = Assert.Single(events);
        Assert.Equal(
            (0, 7, OneAfterNpcDie, 2, 3, GroupOn, 4, "Go()"),
            (e.idx, e.scene, e.event_type, e.event_arg, e.delay, e.action_type, e.action_arg, e.script)
        );
    }
}
