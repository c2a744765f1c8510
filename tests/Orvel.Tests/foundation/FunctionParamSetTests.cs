/*
 * Checks FunctionParamSet, an ordered list of named values that is made from texts, XML attributes
 * or Lua tables. A text is split at semicolons, and each entry at its first equals sign; suffixes
 * such as i, l and f give a number its type. The getters convert on reading and use their default
 * only for a missing name, except SafeI, which also uses it for a malformed number and logs that.
 */
using System.Xml;

namespace Orvel.Tests;

public class FunctionParamSetTests : CleanState
{
    /// <summary>
    /// A suffix counts only if it is in lower case and follows a number that fits, so 1.5F, f and
    /// 99999999999i stay texts. Entries without a name or an equals sign are dropped. A repeated
    /// name keeps its place and takes the new value, or goes away if that is empty. Semicolons
    /// split even within quotes; quotes around a whole value are removed and keep it a text, as
    /// with "5i".
    /// </summary>
    [Theory]
    [InlineData("a=1;b=2", "a:1:String b:2:String")]
    [InlineData("a=1i;b=2.5f;c=2.5fp;d=7l;e=-3i", "a:1:Int32 b:2.5:Single c:2.5:Single d:7:Int64 e:-3:Int32")]
    [InlineData("a=x;=y;b;;c=1=2", "a:x:String c:1=2:String")]
    [InlineData("a=1;b=2;a=3", "a:3:String b:2:String")]
    [InlineData("a=1;b=2;a=", "b:2:String")]
    [InlineData("a=\"x;y\"", "a:\"x:String")]
    [InlineData("a=\"5i\";b=\"\";c=\"", "a:5i:String b::String c:\":String")]
    [InlineData(
        "a=self;b=1.5F;c=f;d=fp;e=99999999999i",
        "a:self:String b:1.5F:String c:f:String d:fp:String e:99999999999i:String"
    )]
    public void Texts_become_typed_values_in_their_order(string text, string expected) =>
        Assert.Equal(
            expected,
            string.Join(' ', new FunctionParamSet(text).lstParam.Select(p => $"{p.name}:{p}:{p.value.GetType().Name}"))
        );

    [Fact]
    public void Getters_convert_and_the_default_is_for_missing_names_only()
    {
        const long Big = 5_000_000_000;
        var set = new FunctionParamSet("n=12;t=abc; s = 1 ");
        set.Set("half", 2.5f);
        set.Set("more", 3.5);
        set.Set("big", Big);
        set.Set("yes", true);
        set.Set("o", new object());
        Assert.Equal(12, set.GetI("n", 0));
        Assert.Equal(7, set.GetI("x", 7));
        Assert.Equal(1, set.GetI(" s ", 0));
        Assert.Equal(2, set.GetI("half", 0)); // halves go to the even neighbour
        Assert.Equal(4, set.GetI("more", 0));
        Assert.Equal(1, set.GetI("yes", 0));
        Assert.Equal(Big, set.GetL("big", 0));
        // 5,000,000,000 is 9,765,625 * 512, and 9,765,625 fits in 24 bits, so even single
        // precision holds it exactly.
        Assert.Equal(Big, set.GetF("big", 0));
        Assert.Equal(12, set.GetF("n", 0));
        // A text that is no number, a number beyond 32 bits and an object without a conversion all
        // throw, although a default is given.
        foreach (string? name in new[] { "t", "big", "o" })
            Assert.Throws<FormatException>(() => set.GetI(name, 7));
        Assert.Throws<FormatException>(() => set.GetF("t", 0));
    }

    [Fact]
    public void A_safe_getter_gives_the_default_for_a_malformed_number_and_logs_that_once()
    {
        var set = new FunctionParamSet("t=abc");
        for (int time = 0; time < 2; time++)
            Assert.Equal(3, set.SafeI("t", 3));
        Assert.Equal("\"abc\" in parameter \"t\" is no 32-bit integer; 3 is used", Assert.Single(log.Errors));
    }

    /// <summary>
    /// A float is written with at most seven significant digits, so 123456789f ends in 4568 after
    /// rounding. ToString adds no type suffix, so a set that is read back from its text can lose
    /// its types.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "0.1")]
    [InlineData(0.00001f, "1E-05")]
    [InlineData(123456789f, "1.234568E+08")]
    [InlineData(0.1, "0.1")]
    [InlineData(true, "True")]
    [InlineData(-5L, "-5")]
    public void Values_are_written_with_as_many_digits_as_their_type_can_hold(object value, string text)
    {
        var set = new FunctionParamSet();
        set.Set("v", value);
        Assert.Equal((text, "v=" + text), (set.GetS("v"), set.ToString()));
    }

    [Fact]
    public void Parameter_sets_merge_and_are_made_from_texts_and_xml_attributes()
    {
        var set = new FunctionParamSet("a=1;b=2");
        set.MergeFrom(null);
        // The known name a keeps its place and takes the new value; c goes to the end. Merging
        // null changes nothing.
        set.MergeFrom(new("c=3;a=4"));
        Assert.Equal("a=4;b=2;c=3", set.ToString());
        Assert.Same(set, FunctionParamSet.AutoConvertFrom(set));
        // Null, an empty text and a plain number give no set at all, rather than an empty one.
        Assert.Equal(
            [null, null, null, "x=1"],
            new object?[] { null, "", 5, "x=1" }.Select(v => FunctionParamSet.AutoConvertFrom(v)?.ToString())
        );

        var xml = new XmlDocument();
        xml.LoadXml("<e b='2f' a='x' none=''/>");
        // The attributes keep their order, 2f is read as a number and written without its suffix,
        // and the empty attribute is left out.
        Assert.Equal("b=2;a=x", FunctionParamSet.ParseXml(xml.DocumentElement!).ToString());
    }

    [Fact]
    public void Scripts_set_and_read_parameters_and_exchange_them_as_tables()
    {
        ScriptMgr.Instance.ScriptDoString(
            """
            local p = FunctionParamSet.new('a=1')
            p:Set('i', 5); p:Set('f', 2.5); p:Set('t', 'x'); p:Set('b', true); p:Set('a', nil)
            assert(p:GetI('i', 0) == 5 and p:Get('t') == 'x' and p:GetF('none', 1.5) == 1.5)
            assert(p:ToLuaTable().f == 2.5)
            return p
            """,
            out object? made
        );
        Assert.Empty(log.Errors);
        // Lua integers arrive as Int64 and floats as Double. Setting a to nil has removed it, so i
        // comes first.
        Assert.Equal(
            "i:Int64 f:Double t:String b:Boolean",
            string.Join(' ', ((FunctionParamSet)made!).lstParam.Select(p => $"{p.name}:{p.value.GetType().Name}"))
        );
        ScriptMgr.Instance.ScriptDoString("return { [1] = 'one', x = 2 }", out object? table);
        var converted = FunctionParamSet.AutoConvertFrom(table)!;
        // The integer key 1 of the table becomes the name "1".
        Assert.Equal(("one", 2), (converted.GetS("1"), converted.GetI("x", 0)));
    }

    [Fact]
    public void Reading_numbers_and_flags_allocates_nothing()
    {
        var set = new FunctionParamSet("a=1;b=2i;c=3.5f");
        // d exists before anything is measured, so the loop overwrites an entry and never
        // lengthens the list.
        set.Set("d", 5);
        long Read()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 100; i++)
            {
                set.Set("d", set.GetI("a", 0) + set.GetI("b", 0));
                set.GetF("c", 0);
                LogMgr.Log(LogMgr.LOG_BATTLE, $"hit {i} for {set.GetF("c", 0)}");
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // With the category off, the interpolated message must not even be built, or each round
        // would allocate a string.
        LogMgr.SetFilter(LogMgr.LOG_BATTLE, false);
        // A first round takes the allocations that come only once, such as those for compiling the
        // methods; only the second round is checked.
        Read();
        Assert.Equal(0, Read());
    }
}
