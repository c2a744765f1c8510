/*
 * Checks how definitions of audio events are read from JSON, written back and collected by id, and
 * how a table chooses the sound of a hit. Read goes straight to GameAudioProcConf, while Define
 * and LoadConfig pass through the shared event manager, whose map and error log are then
 * inspected. Mild mistakes fall back to a default; graver ones cost the one event they stand in.
 */
namespace Orvel.Tests;

public class AudioConfTests : HeardTests
{
    static GameAudioProcConf Read(string json) => GameAudioProcConf.Deserialize(JsonValue.Parse(json))!;

    [Fact]
    public void A_missing_or_wrong_field_of_an_audio_definition_has_its_default()
    {
        var play = Read("""{"md":0,"res":"a"}""");
        Assert.Equal("a", play.sRes);
        Assert.Equal(0f, play.fDelay);
        Assert.Equal(1f, play.fWeight);
        Assert.Equal(-1, play.mParams.nInterrupt);
        Assert.Equal(0, Read("""{"md":3,"res":"a"}""").fInterval);
        // A number in quotes does not count as a number, so the weight stays at its default of 1
        // and does not become 0.5.
        Assert.Equal(1, Read("""{"md":0,"wt":"0.5"}""").fWeight);
        // A child that is no array gives an empty list, not null, so callers can walk through it.
        Assert.Empty(Read("""{"md":1,"child":3}""").lstChild);
    }

    [Fact]
    public void A_volume_is_one_number_or_a_range()
    {
        // One number serves as both ends, a third is ignored, and an empty text means 1 to 1. An
        // entry that cannot be read counts as 0 but keeps its place, so "x,2" is 0 to 2.
        foreach (
            var (text, low, high) in new[]
            {
                ("0.5", 0.5f, 0.5f),
                ("0.8,1.2,3", 0.8f, 1.2f),
                ("", 1f, 1f),
                ("x,2", 0f, 2f),
            }
        )
        {
            // The space between the last two braces is needed: in a string with $$ two closing
            // braces in a row would not be plain text.
            var range = Read($$"""{"md":0,"param":{"vol":"{{text}}","pitch":"1"} }""").mParams.rVolume;
            Assert.Equal((low, high), (range.v1, range.v2));
        }
    }

    [Fact]
    public void An_audio_definition_survives_writing_and_reading()
    {
        const string text =
            """{"md":2,"child":[{"md":0,"res":"a","delay":0.1,"wt":0.25,"param":{"int":1,"prior":2,"vol":"0.50,1.00","pitch":"1.00,1.00"}},{"md":1,"child":[{"md":0,"res":"b"},{"md":0,"res":""}]},{"md":3,"res":"c","interval":1.5}]}""";
        // The text is read, written and read again, so the checks below see only what Serialize
        // has kept.
        var proc = GameAudioProcConf.Deserialize(Read(text).Serialize())!;
        var first = proc.lstChild[0];
        Assert.Equal(0.1f, first.fDelay);
        Assert.Equal(0.25f, first.fWeight);
        Assert.Equal(1, first.mParams.nInterrupt);
        Assert.Equal(2, first.mParams.prior);
        Assert.Equal(0.5f, first.mParams.rVolume.v1);
        Assert.Equal(1.5f, proc.lstChild[2].fInterval);
        var files = new List<string>();
        proc.ListAudioRes(files);
        // The walk goes through nested children in their order and leaves out the empty "res".
        Assert.Equal(["a", "b", "c"], files);
    }

    [Theory]
    [InlineData("""{"md":0,"delay":0,"wt":1}""", "delay")]
    [InlineData("""{"md":3,"interval":2,"wt":0}""", "interval")]
    public void Seconds_and_weights_are_written_as_fractions_also_when_they_are_whole(string text, string seconds)
    {
        var written = Read(text).Serialize();
        // Without this a weight of 1 would come back as a whole number, a different kind of JSON
        // value from 0.5.
        Assert.Equal((JsonKind.Double, JsonKind.Double), (written.Member(seconds)!.Kind, written.Member("wt")!.Kind));
    }

    [Fact]
    public void Audio_events_are_known_by_prefix_and_id_and_the_last_definition_counts()
    {
        // The prefix becomes part of the key, so "ui.open" is untouched when "open" is defined
        // twice and c replaces b.
        Define("""{"md":0,"res":"a"}""", "open", "ui");
        Define("""{"md":0,"res":"b"}""", "open");
        Define("""{"md":0,"res":"c"}""", "open");
        Assert.Equal(("a", "c"), (events.mapEventConf["ui.open"].proc!.sRes, events.mapEventConf["open"].proc!.sRes));
    }

    [Fact]
    public void A_faulty_definition_adds_no_audio_event_and_is_logged()
    {
        // One lacks "md", one has a "param" without "pitch", and one is broken JSON; each leaves
        // its own line in the log.
        foreach (string fault in new[] { """{"res":"a"}""", """{"md":0,"param":{"vol":"1"}}""", "{" })
            Define(fault, "new");
        Assert.DoesNotContain("new", events.mapEventConf.Keys);
        Assert.Equal(3, log.Errors.Count(line => line.Contains("fight")));
    }

    /// <summary>
    /// A wrong type in "vol", "pitch" or "md" drops the event, whereas an unreadable number is only
    /// logged. 1e39 belongs to the second kind because it is beyond the range of a float, about
    /// 3.4e38.
    /// </summary>
    [Theory]
    [InlineData("""{"md":0,"param":{"vol":1,"pitch":"1"}}""", false, "\"vol\" must be a text")]
    [InlineData("""{"md":0,"param":{"vol":"1","pitch":null}}""", false, "\"pitch\" must be a text")]
    [InlineData("""{"md":null}""", false, "\"md\" must be a whole number")]
    [InlineData("""{"md":0,"param":{"vol":"1,x","pitch":"1"}}""", true, "\"vol\" is no list of numbers")]
    [InlineData("""{"md":0,"wt":1e39}""", true, "\"wt\" is no number")]
    [InlineData("""{"md":0,"delay":null}""", true, "\"delay\" is no number")]
    public void A_wrong_value_costs_at_most_its_audio_event(string proc, bool isKept, string complaint)
    {
        // The faulty event stands between two good ones, which must both survive it. The complaint
        // counts from 1, hence "audio event 2".
        string text =
            $$"""{"evlist":[{"id":"a","proc":{"md":0} },{"id":"b","proc":{{proc}} },{"id":"c","proc":{"md":0} }]}""";
        events.LoadConfig(new TextAsset("fight", System.Text.Encoding.UTF8.GetBytes(text)));
        Assert.Equal(isKept ? ["a", "b", "c"] : ["a", "c"], events.mapEventConf.Keys);
        Assert.StartsWith($"audio event 2 \"b\" of fight: {complaint}", Assert.Single(log.Errors));
    }

    [Fact]
    public void Hit_sounds_fall_back_to_class_0_and_to_the_first_event()
    {
        // Columns are 7, 8 and 7 again. Class 5 has no row and uses row 0; there 8 gives clang,
        // the first column 7 gives hit, and the unknown 99 takes the first event. Class 3 has no
        // cell for 8 and gives cut, from the first of its two rows. Row 4 exists but is empty, so
        // it gives "" and does not fall back to class 0.
        FillConfig(("HitSoundRef", "x\t7\t8\t7\n0\thit\tclang\tlost\n3\tcut\n3\tagain\n4\n"));
        var table = PlayerHitAudioConfMgr.Instance;
        Assert.Equal(
            ["clang", "hit", "hit", "cut", ""],
            new[] { (5, 8), (5, 7), (5, 99), (3, 8), (4, 7) }.Select(pair =>
                table.GetHitAudio(pair.Item1, pair.Item2).ev
            )
        );
        // The list holds "lost", although the lookup for 7 stops at the earlier column, but not
        // "again" from the repeated row.
        Assert.Equal(["hit", "clang", "lost", "cut"], table.GetAllAudioEvent());
    }
}
