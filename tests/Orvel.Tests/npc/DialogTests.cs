/*
 * Reads small dialog tables and checks which rows count, how their cells are read and how a run
 * moves through a story. The tables are handed to the base class, which fills them in before the
 * constructor takes NPCDialogConf.Instance. The first tests look rows up through that object and
 * compare the logged errors, while the last one drives an NPCDialogRun into a chosen dialog and
 * back. The tests share one set of rows, so a change to a row can touch several of them.
 */
namespace Orvel.Tests;

/// <summary>The tables of dialogs, and the way through their lines.</summary>
public class DialogTests : FightState
{
    static readonly (string, string)[] texts =
    [
        ("DialogIndex", "id\n1\tfirst\n101\tback\t\t\t\t\treturn\n102\ton\n1\tagain"),
        ("Dialog", "id\n\tx\n5\ta\n5\tb\n7\tc\n5\td"),
        ("DialogBattle", "idx\n3\t\t2010\t1\t0.5\thello\t2\tboo\t0.5\t1.5\t4\n4\t\t0\t0\t1\tbye\n3\t\t0\t0\t1\tlost"),
        ("DialogChainScript", "id\n\tText\t1.5\tFlint;NoFast\thi\t20\tspeech\tTell\tn=1i\n2\tWait\n2\tWait\n2\tWait"),
        ("DialogChainScript@fair", "id\n101\tWait\n102\tWait\n103\tWait\n2\tText"),
        ("DialogInteractAudio", "cls\n105\t5\ta;b\n105\t6\t\n105\t5\tc"),
        ("DialogTrigger", "dlg\n2\t1\t7\tonce=1i\n3\t1\t7\n3\t2\t7"),
    ];

    readonly NPCDialogConf conf;

    public DialogTests()
        : base(texts) => conf = NPCDialogConf.Instance;

    [Fact]
    public void The_first_of_repeated_rows_counts_and_the_others_are_logged()
    {
        Assert.Equal("first", conf.GetDlgIndex(1)!.name);
        // Rows of one id form a group only while they follow each other. "d" comes after a row of
        // dialog 7, so it is dropped and logged.
        Assert.Equal(["a", "b"], conf.GetDlgByID(5)!.arDlg.Select(line => line.tex_stand));
        Assert.Equal("hello", Assert.Single(conf.GetBattleDlgByID(3)!.lstNode).text);
        // The audio is picked at random from the cell "a;b", so either is right, but "c" from the
        // repeated row must never come.
        Assert.Contains(
            conf.GetInteractAudio(105, (int)eNPCInteractAudioCond.eBattleSetSupportRole)!.RandAudio(),
            (string[])["a", "b"]
        );
        Assert.Equal(2, conf.GetDlgTriggerConf(1, 7)!.dlgidx);
        string all = string.Join('\n', log.Errors);
        // Each table reports its repeated rows with a text of its own, so one fragment per table
        // is looked for in the joined log.
        foreach (
            string error in (string[])
                [
                    "DialogIndex:1",
                    "Dialog.txt error :id=5",
                    "DialogBattle.txt error:id=3",
                    "id not consistent:=2",
                    "DialogInteractAudio:105-5",
                    "DialogTriggerConf:1-7",
                ]
        )
            Assert.Contains(error, all);
    }

    [Fact]
    public void The_cells_of_a_row_are_read_and_may_be_empty()
    {
        Assert.Equal("return", conf.GetDlgIndex(101)!.return_op);
        Assert.Equal("x", conf.GetDlgByID(0)!.arDlg.Single().tex_stand); // a row without an id
        var said = conf.GetBattleDlgByID(3)!.lstNode[0];
        Assert.Equal((3, 2010), (said.idx, said.npcidx));
        Assert.Equal(0.5f, said.prob);
        Assert.Equal(1, said.bgtype);
        Assert.Equal(("hello", 2f), (said.text, said.texttime));
        Assert.Equal(("boo", 0.5f, 1.5f, 4), (said.audio, said.audiov, said.audiop, said.audioch));
        // An empty cell gives an empty name to play, not null and not an exception.
        Assert.Equal("", conf.GetInteractAudio(105, 6)!.RandAudio());
        Assert.Equal(1, conf.GetDlgTriggerConf(1, 7)!.fps!.GetI("once", 0));
        Assert.Null(conf.GetDlgTriggerConf(2, 7)!.fps);
    }

    [Fact]
    public void A_story_has_its_lines_in_order()
    {
        var line = conf.GetDCSGroupByID(1)!.At(0)!;
        Assert.Equal(("Text", 1.5f, "Flint;NoFast"), (line.op, line.tm, line.sParam));
        Assert.Equal(("hi", 20f, "speech"), (line.text, line.textspeed, line.audio));
        Assert.Equal(("Tell", "n=1i"), (line.scriptcall, line.scriptcallparams));
        var story = conf.GetDCSGroupByID(2)!;
        Assert.Equal(3, story.Count);
        Assert.Null(story.At(-1));
        Assert.Null(story.At(3));
    }

    [Fact]
    public void A_second_Reload_finds_no_stories()
    {
        // Shows that the stories were there before, so that their absence below is due to Reload.
        Assert.NotNull(conf.GetDCSGroupByID(1));
        conf.Reload();
        Assert.Null(conf.GetDCSGroupByID(1));
    }

    /// <param name="line">The index of the line at which the player chooses.</param>
    /// <param name="chosen">The dialog that he chooses.</param>
    /// <param name="next">The index of the line that plays after that dialog; -1 if there is none.</param>
    /// <param name="seen">The dialogs that count as seen then.</param>
    [Theory]
    [InlineData(1, 101, 1, "101")]
    [InlineData(1, 102, 2, "102")]
    [InlineData(2, 102, -1, "102")]
    [InlineData(1, 103, -1, "103,2")] // 103 has no row in DialogIndex
    public void A_choice_leads_into_another_dialog_and_back(int line, int chosen, int next, string seen)
    {
        var run = new NPCDialogRun();
        var story = conf.GetDCSGroupByID(2)!;
        run.StartFresh(story);
        for (int i = 0; i < line; i++)
            Assert.Same(story.At(i + 1), run.Advance());
        run.StartSubDlg(conf.GetDCSGroupByID(chosen)!);
        Assert.Same(conf.GetDCSGroupByID(chosen)!.At(0), run.GetCurLine());
        // After 101 the same line plays again because of its "return", and after 102 the next one.
        // If that lies behind the last line, or if the chosen dialog has no index row, the run is
        // over; At(-1) is null as well, so -1 can stand for that.
        Assert.Same(story.At(next), run.Advance());
        // The expected ids are sorted because the probed ids are in ascending order: "103,2"
        // becomes 2, 103.
        Assert.Equal(
            seen.Split(',').Select(int.Parse).Order(),
            ((int[])[2, 101, 102, 103]).Where(NPCDialogMgr.Instance.GetDialogStatus)
        );
    }
}
