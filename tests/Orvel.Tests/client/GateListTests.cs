/*
 * Checks how GameServerMgr reads gate lists from JSON and XML, selects a gate and judges its
 * status, and how ResCodeConf reads its table of result texts. Both are reached through a shared
 * Instance. The gate tests parse a list first and then select by id; the selection fills mCurGate,
 * from which address and versions are read.
 */
namespace Orvel.Tests;

public class GateListTests : CleanState
{
    static GameServerMgr Gates => GameServerMgr.Instance;

    /// <summary>
    /// Holds a text as id, a null entry, a null status and a second gate with id 1, next to one
    /// complete gate.
    /// </summary>
    const string List = """
        {"candidates":[{"id":1,"name":"A","ip":"h1","port":6000,"api_host":"https://a","patch":["0.56.0","0.57.0"],"more":{}},
        {"id":"2"},null,{"id":3,"status":null},{"id":1,"name":"twin"}]}
        """;

    [Fact]
    public void A_malformed_gate_does_not_keep_the_others_from_being_read()
    {
        Gates.ParseGateConfJson(List, true);
        // The entry with the text id and the null entry drop out, with one error in all. A null
        // status does not cost gate 3 its place, and the duplicate id stays in the list.
        Assert.Equal([1, 3, 1], Gates.lstGateInfo.Select(gate => gate.id));
        Assert.Single(log.Errors);
    }

    [Fact]
    public void The_first_gate_with_the_selected_id_gives_the_address_and_the_versions()
    {
        Gates.ParseGateConfJson(List, true);
        // Id 1 occurs twice; the name A in the text below shows that the earlier entry wins over
        // twin.
        Gates.SelGate(1);
        Assert.Equal("Ah1", Gates.mCurGate!.ToString());
        Assert.Equal("https://a", Gates.APIHost);
        Assert.Equal(1, Settings.Get("gate", 0));
        Assert.True(Gates.mCurGate.IsSupportVersion("0.57.0"));
        // A part version such as 0.56 matches the start of 0.56.0, while IsSupportVersion wants
        // the full text.
        Assert.True(Gates.mCurGate.IsMatchPartVersion("0.56"));
        Assert.False(Gates.mCurGate.IsSupportVersion("0.56"));
        Assert.Equal("0.57.0", Gates.mCurGate.LastSupportVersion);
    }

    [Fact]
    public void A_new_list_replaces_all_gates_and_selecting_a_missing_one_leaves_none()
    {
        Gates.ParseGateConfJson(List, true);
        Gates.SelGate(1);
        Gates.ParseGateConf("""<a><GameGate id="7" name="X" ip="h7" port="1"/></a>""");
        // An object without candidates is a valid, empty list: it also removes the gate that came
        // from the XML.
        Gates.ParseGateConfJson("{}", true);
        Assert.Empty(Gates.lstGateInfo);
        Gates.SelGate(9);
        Assert.Null(Gates.mCurGate);
        Assert.Equal("", Gates.APIHost);
        Assert.Equal(0, Gates.CurGateID);
        // The chosen id is stored even though no gate has it, while CurGateID falls back to 0.
        Assert.Equal(9, Settings.Get("gate", 0));
    }

    /// <summary>
    /// Status 1 is new and 2 is hot, each without the other; 4 satisfies all three checks.
    /// </summary>
    [Theory]
    [InlineData(1, true, false, false)]
    [InlineData(2, false, true, false)]
    [InlineData(4, true, true, true)]
    public void A_recommended_gate_counts_as_new_and_hot(int status, bool isNew, bool hot, bool recommended) =>
        Assert.Equal(
            (isNew, hot, recommended),
            (
                GameServerMgr.Instance.IsNewServer(status),
                GameServerMgr.Instance.IsHotServer(status),
                GameServerMgr.Instance.IsRecommandServer(status)
            )
        );

    [Fact]
    public void A_new_table_of_result_codes_replaces_all_texts()
    {
        // The first line is a header. Of two rows for code 5 the later wins; the row without a
        // number is passed over, and code 6 without a text and code 0 both give an empty text.
        FillConfig(
            ("codes", "head\nx\t5\tfive\nx\t0\tzero\nx\tbad\tno\nx\t5\tfünf\nx\t6"),
            ("more", "head\nx\t7\tseven")
        );
        ResCodeConf.Instance.ImportText("codes");
        Assert.Equal(
            ("fünf", "", ""),
            (ResCodeConf.Instance.GetMsg(5), ResCodeConf.Instance.GetMsg(6), ResCodeConf.Instance.GetMsg(0))
        );
        ResCodeConf.Instance.ImportText("more");
        Assert.Equal(("", "seven"), (ResCodeConf.Instance.GetMsg(5), ResCodeConf.Instance.GetMsg(7)));
    }

    [Fact]
    public void Entries_that_are_no_gate_or_no_version_are_skipped_and_logged()
    {
        GameServerMgr.Instance.ParseGateConfJson("""{"candidates":[5,"x",{"id":1,"patch":["a",2]}]}""", true);
        GameGateInfo gate = Assert.Single(GameServerMgr.Instance.lstGateInfo);
        // The number in patch is dropped and logged, but the gate and its valid version stay.
        Assert.Equal(["a"], gate.lstSupportVers);
        Assert.Contains(log.Errors, line => line.Contains("an entry is no object"));
        Assert.Contains(log.Errors, line => line.Contains("no array of texts"));
    }
}
