using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>A broken row of a server table costs that row alone, in what the server reads and in what scripts get.</summary>
public sealed class BrokenRowTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("1o7\t3\t10701", "line 3: cls is a number, not 1o7")]
    [InlineData("107\t3\t10701\t1003\t5", "line 3 has 5 cells, 4 are named")]
    public void Is_named_and_left_out(string row, string fault)
    {
        string heroes = $"cls\tgrade\tweapon\tjoins_after\n105\t1\n{row}\n106\t2\t10601\t1001\n";
        var told = new List<string>();
        var table = (StandIn.Own.Hero)ServerTable.Read("Hero", heroes, told.Add);
        Assert.Equal([fault], told);
        Assert.Equal([105, 106], table.Item.Select(hero => hero.Cls));

        File.WriteAllText(game.PathOf("server/Hero.tsv"), heroes);
        Assert.EndsWith(
            "{\n  {class = 105, weapon = 0},\n  {class = 106, weapon = 10601, after = 1001},\n}\n",
            MadeScript.Make(new Sources(game.Folder))
        );
    }

    [Theory]
    [InlineData(
        "GiftCode",
        "code\titem_idx\titem_num\nASH\t501001\t5\nASH\t501001\t9\n",
        "code ASH stands there twice"
    )]
    [InlineData("GiftCode", "code\titem_idx\titem_num\nASH\t501001\t-5\n", "ASH: item_num is below 0")]
    [InlineData("Hero", null, "nobody is there from the start")]
    public void Or_the_table_is_named(string table, string? text, string fault)
    {
        string file = game.PathOf($"server/{table}.tsv");
        File.Delete(file);
        if (text != null)
            File.WriteAllText(file, text);
        Assert.Contains($"server/{table}: {fault}", game.Pack());
    }
}
