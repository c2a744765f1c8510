/*
 * Packs a small game while its sources are locked, doubled, edited or left as broken links, and
 * checks both the problems named and the bytes packed. Most tests pack once cleanly, disturb a
 * source, pack again and compare. Content takes the snapshot for that comparison. The last tests
 * use Packer and TargetLock directly, because they need an edit, a crash or a rival at one exact
 * moment.
 */
using System.IO.Compression;
using System.Text;
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>Others work on the sources while they are packed: editors, spreadsheets, a second packer.</summary>
public sealed class BusySourceTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>All that was packed.</summary>
    SortedDictionary<string, string> Content() =>
        new(
            Places
                .Files(game.Packed(""))
                .Where(file => Path.GetExtension(file) != ".txt") // the packer's own notes
                .ToDictionary(file => file, file => Convert.ToHexString(File.ReadAllBytes(file)))
        );

    /// <summary>
    /// The cases reach different kinds of sources: tables, scripts, numbers, texts and effects.
    /// Each edit must change the packed bytes, or the last assertion could not hold.
    /// </summary>
    [Theory]
    [InlineData("table/BattleExp.tsv", "\t90", "\t91")]
    [InlineData("server/Letter.tsv", "Welcome", "Hello")]
    [InlineData("lua/game.lua", "function BattleForm.new()", "function BattleForm.new(_)")]
    [InlineData("ids.tsv", "3010", "3011")]
    [InlineData("lang/en/all.tsv", "Pot", "Can")]
    [InlineData("effect/act/slash.node.json", "}", ", \"pos\": [0, 1, 0] }")]
    [InlineData("effect/common/PetTeleport.node.json", "}", ", \"pos\": [0, 1, 0] }")]
    public void A_locked_source_is_named_and_stays_as_it_was_packed(string file, string before, string after)
    {
        Assert.Empty(game.Pack());
        var content = Content();
        game.Replace(file, before, after);
        // The edit is made before the lock, so there is something new that cannot be read. Two
        // packings show that the first does not mark the source as done: the fault is named again
        // and the old bytes stay.
        using (new FileStream(game.PathOf(file), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            for (int packing = 0; packing < 2; packing++)
            {
                Assert.StartsWith($"{file}: The process cannot access", Assert.Single(game.Pack()));
                Assert.Equal(content, Content());
            }
        // Once the lock is gone, the waiting edit must be picked up without another change to the
        // file.
        Assert.Empty(game.Pack());
        Assert.NotEqual(content, Content());
    }

    /// <summary>
    /// Both tables go into one bundle. The locked one keeps its old 90 there, while the edit of the
    /// other arrives as Eve.
    /// </summary>
    [Fact]
    public void The_other_sources_of_a_bundle_are_packed_while_one_is_locked()
    {
        Assert.Empty(game.Pack());
        game.Replace("table/BattleExp.tsv", "\t90", "\t91");
        game.Replace("table/ActBase.tsv", "Ann", "Eve");
        using (new FileStream(game.PathOf("table/BattleExp.tsv"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Single(game.Pack());
        using var tables = ZipFile.OpenRead(game.Packed($"{Plan.Bundles}conf/table.bytes"));
        Assert.Contains("\t90", Text("BattleExp.tsv"));
        Assert.Contains("Eve", Text("ActBase.tsv"));

        string Text(string name)
        {
            using var reader = new StreamReader(tables.GetEntry(name)!.Open());
            return reader.ReadToEnd();
        }
    }

    [Fact]
    public void A_link_that_leads_nowhere_is_named()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Not everybody may make links there.");
        File.CreateSymbolicLink(game.PathOf("lua/new.lua"), "nowhere");
        File.CreateSymbolicLink(game.PathOf("effect/new.node.json"), "nowhere");
        Assert.Equal(
            ["lua/new.lua: the link leads nowhere: nowhere", "effect/new.node.json: the link leads nowhere: nowhere"],
            game.Pack()
        );
    }

    [Fact]
    public void Backups_are_no_sources()
    {
        // Every source gets two neighbours with names as editors give them, ending in ~ or set
        // between # signs. Their content is unreadable as any source, so reading one would show up
        // as a problem.
        foreach (string file in Places.Files(game.Folder))
        {
            string folder = Path.GetDirectoryName(file)!;
            File.WriteAllText($"{file}~", "{<(魑魅");
            File.WriteAllText(Path.Combine(folder, $"#{Path.GetFileName(file)}#"), "{<(魑魅");
        }
        Assert.Empty(game.Pack());
    }

    /// <summary>
    /// Letter.tsv and Letter.txt would both become the same packed table. Neither is preferred, and
    /// deleting the new one must bring back exactly the first content.
    /// </summary>
    [Fact]
    public void Two_sources_for_one_packed_file_are_named_until_one_is_deleted()
    {
        Assert.Empty(game.Pack());
        var content = Content();
        game.Append("server/Letter.txt", "evt\ttitle\n10010601\tOld\n");
        for (int packing = 0; packing < 2; packing++)
            Assert.Equal(["server/Letter.tsv, server/Letter.txt: only one of them can be packed"], game.Pack());
        File.Delete(game.PathOf("server/Letter.txt"));
        Assert.Empty(game.Pack());
        Assert.Equal(content, Content());
    }

    /// <summary>
    /// The first try reads wrong and a later one right, so right in the target proves that the
    /// packer noticed the change during its work and made the file again. The second Make returns
    /// 0, since nothing is left to do.
    /// </summary>
    [Fact]
    public void An_edit_that_is_undone_while_its_file_is_packed_does_not_stay()
    {
        string source = game.PathOf("new.txt");
        File.WriteAllText(source, "right");
        int tries = 0;
        var packer = new Packer(game.Folder, game.Packed(""), new Problems());
        packer.Make([new PackJob("new", [source], Make)]);
        Assert.Equal("right", File.ReadAllText(game.Packed("new")));
        Assert.Equal(0, packer.Make([new PackJob("new", [source], Make)]));

        byte[] Make()
        {
            tries++;
            File.WriteAllText(source, tries == 1 ? "wrong" : "right");
            return File.ReadAllBytes(source);
        }
    }

    /// <summary>
    /// The second job throws out of Make after the first has written its target, so that packing
    /// never finishes. The source then returns to the content of the last finished packing, and the
    /// packer must still see that the target holds something else. Both words have five letters, so
    /// size alone would not tell.
    /// </summary>
    [Fact]
    public void An_edit_that_is_undone_after_a_packing_was_cut_off_does_not_stay()
    {
        string source = game.PathOf("edited.txt");
        string target = game.Packed("edited");
        var packer = new Packer(game.Folder, game.Packed(""), new Problems());
        PackJob edited = new("edited", [source], () => File.ReadAllBytes(source));
        PackJob killing = new("new/folder/last", [], () => throw new InsufficientMemoryException());
        File.WriteAllText(source, "right");
        packer.Make([edited]);

        File.WriteAllText(source, "wrong");
        Assert.Throws<InsufficientMemoryException>(() => packer.Make([edited, killing]));
        Assert.Equal("wrong", File.ReadAllText(target));
        File.WriteAllText(source, "right");
        packer.Make([edited]);
        Assert.Equal("right", File.ReadAllText(target));
    }

    [Fact]
    public void A_second_packer_says_that_it_waits_for_the_first()
    {
        FileStream first = TargetLock.Take(game.Packed(""))!;
        var log = new Releasing(first);
        // The sink must be set before the second Take: its message is what frees the first lock,
        // and without that the second would go on waiting.
        Report.Sink = log;
        using FileStream? second = TargetLock.Take(game.Packed(""));
        Assert.NotNull(second);
        Assert.StartsWith("Another packer fills ", Assert.Single(log.Lines));
    }

    /// <summary>Ends the first packer as soon as the second one has said something.</summary>
    sealed class Releasing(FileStream first) : IReportSink
    {
        public List<string> Lines { get; } = [];

        /// <summary>
        /// Disposing a stream again does nothing, so further messages would only add lines, and the
        /// test would then fail on the count.
        /// </summary>
        public void Info(string text)
        {
            Lines.Add(text);
            first.Dispose();
        }

        /// <summary>
        /// Warnings and errors go the same way, so the single expected line covers all three kinds.
        /// </summary>
        public void Warning(string text) => Info(text);

        public void Error(string text) => Info(text);
    }
}
