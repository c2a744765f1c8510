using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>The packer names tables that a spreadsheet has saved in a form that the game misreads.</summary>
public sealed class SpreadsheetTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Some spreadsheets put all texts in quotes, others those with a space or those with a comma.</summary>
    [Theory]
    [InlineData("")]
    [InlineData(" ")]
    [InlineData(",")]
    public void A_table_whose_texts_were_put_in_quotes_is_named(string within)
    {
        game.Append("lang/en/new.tsv", "按 N, 坐。\tPress N, and sit.\n“来。”\t\"Come, come.\"\n");
        game.Append("table/Speech.tsv", "id\ttext\n1\t按 N, 坐。\n");
        Assert.Empty(game.Pack());
        var changed = SaveTables(line => string.Join('\t', line.Split('\t').Select(Quoted)));
        Assert.Equal(changed, Named("is in the quotes of a spreadsheet: save the table without text delimiters"));

        string Quoted(string cell) =>
            cell.Any(char.IsLetter) && cell.Contains(within) ? $"\"{cell.Replace("\"", "\"\"")}\"" : cell;
    }

    [Theory]
    [InlineData(',')]
    [InlineData(';')]
    public void A_table_without_tabs_is_named(char separator)
    {
        var changed = SaveTables(line => line.Replace('\t', separator));
        Assert.Equal(changed, Named("commas or semicolons separate the cells: save the table with tabs"));
    }

    [Theory]
    [InlineData("?? 5 ?", true)]
    [InlineData("the second advice: Tip(3, '????')", true)]
    [InlineData("Who??", false)]
    [InlineData("Qui ??", false)]
    [InlineData("???", false)]
    public void A_table_whose_Chinese_became_question_marks_is_named(string cell, bool isLost)
    {
        game.Append("table/New.tsv", $"id\ttext\n1\t{cell}\n");
        string[] complaints = ["table/New.tsv:2: the Chinese became question marks: restore it, and save as UTF-8"];
        Assert.Equal(isLost ? complaints : [], game.Pack());
        game.Append("lang/en/new.tsv", $"坐\t{cell}\n");
        Assert.Equal(isLost ? complaints : [], game.Pack());
    }

    /// <summary>Beside sentences in another language, question marks outside of "lang" are somebody's name.</summary>
    [Fact]
    public void A_speaker_of_question_marks_is_no_lost_Chinese()
    {
        const string Story = "????\tWho is there? Come in, friend!\n";
        game.Append("table/Story.tsv", $"speaker\ttext\n{Story}");
        Assert.Empty(game.Pack());
        game.Append("lang/en/story.tsv", Story);
        Assert.Equal(["lang/en/story.tsv"], Named("the Chinese became question marks"));
    }

    /// <summary>Changes the lines of all tables. Returns the tables that are no longer the same.</summary>
    List<string> SaveTables(Func<string, string> save)
    {
        var changed = new List<string>();
        foreach (string file in new Sources(game.Folder).Files("", "*.tsv"))
        {
            string before = File.ReadAllText(game.PathOf(file));
            string after = string.Join('\n', before.Split('\n').Select(save));
            if (after == before)
                continue;

            File.WriteAllText(game.PathOf(file), after);
            changed.Add(file);
        }
        Assert.NotEmpty(changed);
        return changed;
    }

    /// <summary>The files of which the packer complains in these words.</summary>
    IEnumerable<string> Named(string complaint) =>
        game.Pack().Where(line => line.Contains(complaint)).Select(line => line.Split(':')[0]);
}
