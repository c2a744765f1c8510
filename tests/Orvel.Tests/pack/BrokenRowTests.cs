/*
 * Puts a bad row between good ones and checks that the fault is named and the good rows survive.
 * Hero rows go through both readers, ServerTable for the server and MadeScript for scripts, while
 * the other tests pack a whole small game and compare the problems that Pack returns. Each test
 * gets its own SmallGame, which is disposed afterwards.
 */
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>A broken row of a table costs that row alone, in what the server reads and in what scripts get.</summary>
public sealed class BrokenRowTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("1o7\t3\t10701", "line 3: 1o7 is not a valid number for cls")]
    [InlineData("1.07E+09\t3\t10701", "line 3: 1.07E+09 is not a valid number for cls")]
    [InlineData("107\t3\t10701\t1003\t5", "line 3 has 5 cells, 4 are named")]
    public void A_broken_row_of_a_table_is_named_and_skipped(string row, string fault)
    {
        string heroes = $"cls\tgrade\tweapon\tjoins_after\n105\t1\n{row}\n106\t2\t10601\t1001\n";
        var told = new List<string>();
        var table = (StandIn.Own.Hero)ServerTable.Read("Hero", heroes, told.Add);
        Assert.Equal([fault], told);
        Assert.Equal([105, 106], table.Item.Select(hero => hero.Cls));

        File.WriteAllText(game.PathOf("server/Hero.tsv"), heroes);
        // Hero 105 has only two cells: its missing weapon becomes 0, while a missing joins_after
        // leaves out the key.
        Assert.EndsWith(
            "{\n  {class = 105, weapon = 0},\n  {class = 106, weapon = 10601, after = 1001},\n}\n",
            MadeScript.Make(new Sources(game.Folder))
        );
    }

    [Theory]
    [InlineData("npc\t30l1\tNPC_PAN\t锅", "kind, number, key and name are wanted")]
    [InlineData("npc\t3011\tNPC_POT\t锅", "NPC_POT stands there twice")]
    [InlineData("npc\t3011\tNPC PAN\t锅", "\"NPC PAN\" is no key for scripts")]
    public void A_broken_row_of_the_script_numbers_costs_one_key(string row, string fault)
    {
        game.Append("ids.tsv", $"{row}\nnpc\t3020\tNPC_JUG\t壶\n");
        game.Append("lua/new.lua", "assert(Id.NPC_POT == 3010 and Id.NPC_JUG == 3020)");
        // The second packing must name the fault again, although nothing has changed since the
        // first.
        for (int packing = 0; packing < 2; packing++)
            Assert.Equal([$"ids.tsv: line 3: {fault}"], game.Pack());
        Assert.True(File.Exists(game.Packed($"{Plan.Bundles}conf/cons.bytes")));
    }

    [Theory]
    [InlineData(
        "GiftCode",
        "code\titem_idx\titem_num\nASH\t501001\t5\nASH\t501001\t9\n",
        "code ASH stands there twice"
    )]
    [InlineData("GiftCode", "code\titem_idx\titem_num\nASH\t501001\t-5\n", "ASH: item_num is below 0")]
    [InlineData("Hero", null, "no hero has joins_after 0, so nobody can play")]
    public void Impossible_values_in_a_server_table_are_named(string table, string? text, string fault)
    {
        // A null text leaves the table deleted, which is how the case without any hero arises.
        string file = game.PathOf($"server/{table}.tsv");
        File.Delete(file);
        if (text != null)
            File.WriteAllText(file, text);
        Assert.Contains($"server/{table}: {fault}", game.Pack());
    }
}
