/*
 * Pins down the exact results of the GameUtils helpers that turn texts, colours, bits, angles and
 * random picks into values, and of SwitchQueue. A test hands a helper a few small inputs, mostly
 * edge cases such as empty, malformed or out-of-range ones, and compares the results with
 * literals. The tests of angles and of sums also read log.Errors, because there a bad input gives
 * a usable value and a logged error instead of an exception. The last test depends on the static
 * GameContext.mCurGameMode, which it sets before it draws a number.
 */
namespace Orvel.Tests;

public class GameUtilsTests : CleanState
{
    [Fact]
    public void Numbers_and_vectors_read_from_texts()
    {
        // The empty entry between the commas counts as 0 and keeps its place, so later numbers do
        // not move up.
        Assert.Equal([1, 0, 2], GameUtils.String2FloatList("1,,2"));
        Assert.Equal([2.5f, 30], GameUtils.String2FloatList(" 2.5 ,3e1"));
        Assert.Equal([1.5f, 0, 0], GameUtils.String2FloatList("1.5,x,NaN"));
        Assert.Empty(GameUtils.String2FloatList(""));
        Assert.Equal(new Vector3(1, 2, 3), GameUtils.ObjectToVector3("1,2,3"));
        // A vector needs exactly three numbers: two, four, or an object that is no text give the
        // zero vector.
        Assert.Equal(
            [default, default, default],
            new[] { GameUtils.String2Vector3("1,2"), GameUtils.String2Vector3("1,2,3,4"), GameUtils.ObjectToVector3(5) }
        );
        Assert.Equal("1.0000,-2.5000,0.3333", GameUtils.Vector32String(new(1, -2.5f, 1 / 3f)));
        Assert.Equal([1, 0, 0], GameUtils.VersionString2VersionNum("1..a"));
        // Unlike the number lists above, empty pieces are dropped here.
        Assert.Equal(["a", "b"], GameUtils.StringSplit("a;;b;", ";"));
    }

    /// <summary>
    /// Zeros go only after a decimal point, and the point goes with them, so "100" stays. ".000"
    /// stays too, as nothing would be left of it.
    /// </summary>
    [Theory]
    [InlineData("1.500", "1.5")]
    [InlineData("2.000", "2")]
    [InlineData("10.0", "10")]
    [InlineData("0.000", "0")]
    [InlineData("100", "100")]
    [InlineData(".000", ".000")]
    public void Zeros_at_the_end_of_a_decimal_fraction_are_cut_off(string from, string to) =>
        Assert.Equal(to, GameUtils.TrimFloatZeros(from));

    /// <summary>
    /// 0.040000003f is the float next to 0.04f, yet must give 0.04, while 1234567.75 keeps all nine
    /// digits, so no fixed number of significant digits satisfies both rows. NaN becomes 0, and
    /// infinity is held at 10 to the power of 18.
    /// </summary>
    [Theory]
    [InlineData(0.15f, "0.15")]
    [InlineData(0.040000003f, "0.04")]
    [InlineData(-2.5f, "-2.5")]
    [InlineData(1234567.75f, "1234567.75")]
    [InlineData(16777213f, "16777213")]
    [InlineData(float.NaN, "0")]
    [InlineData(float.NegativeInfinity, "-1000000000000000000")]
    public void A_float_becomes_the_decimal_number_that_was_written_for_it(float value, string text) =>
        Assert.Equal(text, $"{GameUtils.Digits(value)}");

    /// <summary>
    /// A slash or a dot at the very start separates nothing: "/x.y" keeps its slash and ".cfg" is a
    /// whole name.
    /// </summary>
    [Theory]
    [InlineData("a/b/file.txt", true, true, "file")]
    [InlineData("a/b/file.txt", true, false, "file.txt")]
    [InlineData("a/b/file.txt", false, true, "a/b/file")]
    [InlineData("/x.y", true, true, "/x")]
    [InlineData(".cfg", false, true, ".cfg")]
    public void A_file_name_is_returned_without_its_folder_or_its_ending(
        string path,
        bool dir,
        bool ext,
        string name
    ) => Assert.Equal(name, GameUtils.GetFileName(path, dir, ext));

    [Fact]
    public void Colours_are_written_and_read_in_hexadecimal()
    {
        // Writing puts alpha last, reading expects it first: red is written as FF0000FF, and the
        // same text is read as opaque blue.
        Assert.Equal("FF0000FF", GameUtils.Color2StringHex(new(1, 0, 0)));
        Assert.Equal(
            [new(0, 0, 1), new(1, 0, 0, 128 / 255f), Color.White],
            new[] { "FF0000FF", "80FF0000", "FFF" }.Select(GameUtils.StringHex2Color)
        );
    }

    [Fact]
    public void Bits_are_set_and_cleared()
    {
        Assert.Equal(int.MinValue, GameUtils.SetBit(int.MinValue + 1, 0, false));
        Assert.Equal(3, GameUtils.SetBit(1, 33, true)); // bit 33 of an int is bit 1
        Assert.Equal(1, GameUtils.SetBitL((1L << 40) + 1, 40, false));
        // The low half is -1, that is 32 set bits. Extending its sign would overwrite the high
        // half and give -1 instead of 2^33 - 1.
        Assert.Equal((1L << 33) - 1, GameUtils.Make2IntLong(1, -1));
    }

    [Fact]
    public void Whole_numbers_are_interpolated_towards_the_start()
    {
        // A third of the way to 10 is 3.33 and to -10 is -3.33; both lose their fraction towards
        // the start. A total of 0 gives the start itself.
        Assert.Equal(3, GameUtils.LerpInt_Floor(0, 10, 3, 1));
        Assert.Equal(-3, GameUtils.LerpInt_Floor(0, -10, 3, 1));
        Assert.Equal(5, GameUtils.LerpInt_Floor(5, 9, 0, 1));
    }

    [Fact]
    public void Angles_are_brought_within_half_a_turn_and_an_absurd_one_is_0()
    {
        // Both 180 and -180 are kept as they are, so the sign of a half turn survives. 2e8 gives 0
        // and the one logged error.
        Assert.Equal([180, -180, -179, 179, 0], new[] { 540, -540, 181, -181, 2e8f }.Select(GameUtils.WrapAngle));
        Assert.Single(log.Errors);
    }

    [Fact]
    public void An_MD5_hash_is_written_in_small_letters()
    {
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", GameUtils.Hash_MD5_32("", false));
    }

    [Fact]
    public void The_first_emoji_of_a_text_is_found()
    {
        // The result is a single UTF-16 unit, so an emoji outside the basic plane yields just the
        // first half of its surrogate pair.
        Assert.Equal(["\uD83D", "\u2705", null], new[] { "a😀", "a✅", "plain 字" }.Select(GameUtils.FindEmoji));
    }

    [Fact]
    public void Sums_of_schema_names_are_read()
    {
        int Read(string? s) => GameUtils.ParseEnumPlusFormatedString(s, typeof(Entity.AttrType));
        // A term that cannot be read counts as 0 and the rest is still added: "x+2" gives 2 and
        // one error.
        Assert.Equal(
            [ATTR_HP, ATTR_HP + 3, 2, 0, 0],
            new[] { "#ATTR_HP", "#ATTR_HP + 3", "x+2", "#AttrHp", null }.Select(Read)
        );
        Assert.Equal(
            [
                "\"x+2\": x is neither a number nor the name of a member",
                "\"#AttrHp\": AttrType has no member AttrHp",
                "\"\": no text where a sum of AttrType is expected",
            ],
            log.Errors
        );
    }

    [Fact]
    public void A_switch_queue_hands_over_only_what_was_pushed_before_the_switch()
    {
        var queue = new SwitchQueue<int>();
        queue.Push(1);
        Assert.True(queue.Empty());
        queue.Switch();
        queue.Push(2);
        // The tuple is evaluated from left to right: 1 is popped first, and then the queue reports
        // empty although 2 waits for the next switch.
        Assert.Equal((1, true), (queue.Pop(), queue.Empty()));
    }

    [Fact]
    public void Random_picks_are_different_numbers_of_the_range()
    {
        Assert.Equal([1, 2, 3], GameUtils.RandomIndexList(1, 3, 5).Order());
        // The picks depend on nothing but the arguments. They agree with taking the entry at 7
        // modulo the count left: 7 % 5 = 2 gives 3, 7 % 4 = 3 gives 5, 7 % 3 = 1 gives 2.
        Assert.Equal([3, 5, 2], GameUtils.FakeRandomIndexListByInt(1, 5, 3, 7));
        Assert.Empty(GameUtils.RandomIndexList(3, 1, 5));
    }

    [Fact]
    public void Synchronised_random_numbers_come_from_the_stream_of_the_running_mode()
    {
        GameContext.mCurGameMode = new(null);
        // A second stream with the same seed foretells the draws, provided both sides draw in the
        // same order.
        var again = new RandomCached();
        GameContext.mCurGameMode.mRandCache.Init(7);
        again.Init(7);
        Assert.Equal(
            (again.value, again.RangeI(0, 100)),
            (GameUtils.GenRandomSync(), GameUtils.GenRandomISync(0, 100))
        );
    }
}
