using Orvel.StandIn;

namespace Orvel.Tests;

/// <summary>The stand-in names what keeps it from starting.</summary>
public class NoServerTests : CleanState
{
    [Fact]
    public void A_damaged_table_is_named()
    {
        string table = Path.Combine(Files.Data, "1501.pb");
        // Without its last byte the serialized message breaks off inside a field, so parsing
        // fails.
        Files.Write(table, SampleTables.Make().Files[CFG_QUEST_BASE][..^1]);
        var reason = Assert.Throws<NoServerException>(() => Tables.Load(Files.Data));
        Assert.Equal($"The table {table} is damaged.", reason.Message);
        Assert.Equal(1, StandInProgram.Run(["--tables", Files.Data], Files.Content));
    }

    [Fact]
    public void A_missing_folder_of_tables_is_named()
    {
        string folder = Path.Combine(Files.Data, "tabels");
        Assert.Contains(folder, Assert.Throws<NoServerException>(() => Tables.Load(folder)).Message);
        Assert.Equal(1, StandInProgram.Run(["--tables", folder], Files.Content));
    }

    [Fact]
    public void A_server_without_heroes_says_so()
    {
        // Default options bring no tables, so the missing hero table is what the message must
        // name.
        var reason = Assert.Throws<NoServerException>(() => StandInServer.Start(new StandInOptions()));
        Assert.Contains("\"Hero\"", reason.Message);
    }

    [Theory]
    [InlineData("--port", "abc")]
    [InlineData("--port", "0")]
    [InlineData("--port", "65535")]
    [InlineData("--fault", "snow=1")]
    [InlineData("--fault", "refuse=2100001:no")]
    public void An_option_with_an_impossible_value_is_refused(string option, string value) =>
        Assert.Equal(2, StandInProgram.Run([option, value], Files.Content));

    [Fact]
    public void A_port_in_use_is_named()
    {
        Tables tables = SampleTables.Make();
        using var first = StandInServer.Start(new StandInOptions { Tables = tables });
        // Each entry takes one of the two ports of the running server and leaves the other at its
        // default.
        foreach (
            var second in new StandInOptions[]
            {
                new() { Tables = tables, Port = first.Port },
                new() { Tables = tables, GamePort = first.GamePort },
            }
        )
        {
            var reason = Assert.Throws<NoServerException>(() => StandInServer.Start(second));
            // Max picks the occupied port, which works as long as the default of the other one is
            // smaller.
            Assert.Contains($"port {Math.Max(second.Port, second.GamePort)}:", reason.Message);
        }
    }
}
