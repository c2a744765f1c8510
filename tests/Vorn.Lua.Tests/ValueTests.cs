/*
 * Checks how values cross between Lua and C#: conversions, overload choice, errors, tables,
 * delegates, custom converters and protobuf messages. Most tests run a short script through Run or
 * Host.Run of the base class and compare its results or the state of P. The two theories hold the
 * bulk of the cases, one row per script. Types and converters that single tests add to LuaTypes
 * stay registered for the process, so their names must not clash with those of other tests.
 */
using Google.Protobuf.Reflection;

namespace Vorn.Lua.Tests;

public class ValueTests : LuaTest
{
    /// <summary>
    /// Each row is a script and the results it must return, in order. 9007199254740993 is 2^53 + 1,
    /// which no double can hold, so it shows that a long crosses whole. In the span row the script
    /// works on a copy: s becomes a = 5, while p.span.a is still 0 until s is written back. The row
    /// with each(p.ar) gets value and index, counted from 0: 10 * 0 + 7 * 1 + 30 * 2 = 67. Lists
    /// from C# count from 0, tables of Lua from 1.
    /// </summary>
    [Theory]
    [InlineData("p.nID = 5.9 return p.nID, math.type(p.nID)", 5L, "integer")]
    [InlineData("p.lID = 9007199254740993 return p.lID", 9007199254740993L)]
    [InlineData("p.fSpeed = 2 return p.fSpeed, math.type(p.fSpeed)", 2.0, "float")]
    [InlineData("p.dTime = 0.1 return p.dTime", 0.1)]
    [InlineData("p.bOn = true return p.bOn", true)]
    [InlineData("p.sName = 'däx 中' return p.sName, #p.sName", "däx 中", 8L)]
    [InlineData("p.sName = 5.0 return p.sName", "5")]
    [InlineData("p.sName = nil return p.sName", null)]
    [InlineData("p.raw = '\\0\\255' return #p.raw, p.raw:byte(2)", 2L, 255L)]
    [InlineData("p.mood = Mood.wild return p.mood, Mood.calm", 7L, 1L)]
    [InlineData("co = coroutine.create(print) p.any = co return p.any == co", true)]
    [InlineData("p.letter = ';' return p.letter, DateTime.new(2024, 2, 3).Month", ";", 2L)]
    [InlineData("local a = p.maybe p.maybe = 3 return a, p.maybe", null, 3L)]
    [InlineData("p.any = 3 return p.any, p.any == 3", 3L, true)]
    [InlineData(
        "p.vPos = Vector3.new(1, 2, 3) * 2 + {x = 1, y = 1, z = 1} return p.vPos.x, p.vPos.z, p.vPos == Vector3.new(3, 5, 7)",
        3.0,
        7.0,
        true
    )]
    [InlineData("p.clr = {r = 1, g = 0.5, b = 0} return p.clr.g, p.clr.a", 0.5, 1.0)]
    [InlineData("local s = p.span s.a = 4 s:Grow() local kept = p.span.a p.span = s return kept, p.span:Sum()", 0L, 5L)]
    [InlineData("return p.ar.Count, p.ar[0], p.ar[3], p.ar.Length", 3L, 10L, null, 3L)]
    [InlineData("p.ar[1] = 7 local s = 0 for v, i in each(p.ar) do s = s + v * i end return s", 67L)]
    [InlineData("for _ = 1, 4 do p.lst:Add(p) end for v in each(p.lst) do p.lst:Remove(v) end return p.lst.Count", 0L)]
    [InlineData("p.map[8] = 'x' p.map[7] = nil for k, v in each(p.map) do return k, v, p.map.Count end", 8L, "x", 1L)]
    [InlineData(
        "p.lst:Add(p) p.lst:Add(nil) return p.lst.Count, p.lst[0] == p, p.lst:Contains(p), p.lst:IndexOf(nil)",
        2L,
        true,
        true,
        1L
    )]
    [InlineData("p.type = Probe return p.type == Probe, p.type.MAX", true, 12L)]
    [InlineData("return p._Hidden, p.Hidden, p:_Add(1, 2), p.missing", 3L, 3L, 3L, null)]
    [InlineData(
        "return p:Defaults(1), p:Defaults(1, 'a', 2, 1, {x = 3, y = 0, z = 0}, 9)",
        "1 none 1.5 wild 0 4",
        "1 a 2 calm 3 9"
    )]
    [InlineData("return p:TryFind('me')", true, "probe 1", 2L)]
    [InlineData("return p:Swap(1, 2)", 2L, 1L)]
    [InlineData("return p:Count(), p:Count('a', 2, 'c'), ProbeChild.new():Count('a')", 0L, 3L, -1L)]
    [InlineData("return Probe.new(7).nID, Probe.new().nID, ProbeChild.new().Extra", 7L, 0L, 1L)]
    [InlineData(
        "Probe.nCount = 4 return Probe.nCount, Probe.Cur.nID, tostring(p), tostring(Probe)",
        4L,
        0L,
        "probe 1",
        "Probe"
    )]
    [InlineData(
        "return p:Over(1), p:Over(1.5), p:Over('a'), p:Over(p), p:Over(Vector3.new(1, 2, 3))",
        "int",
        "double",
        "string",
        "probe",
        "vector"
    )]
    [InlineData(
        "return p:Over(print), p:Over(nil), p:Over(1, 2), p:Over(1, 2.5), p:Over(1, 2, nil), p:Over(ProbeChild.new())",
        "object",
        "string",
        "two",
        "more",
        "more",
        "probe"
    )]
    [InlineData("local t = {3, 1, 2} p:Sort(t) return table.concat(t)", "123")]
    [InlineData("local l = p:Untyped(3, 1, 2) p:Sort(l) return l[0], l[2], l:Contains(2)", 1L, 3L, true)]
    [InlineData("local t = {p, Probe.new(2)} p:DropFirst(t) return #t, t[1]", 1L, "probe 2")]
    [InlineData("local l = p:Untyped(p, Probe.new(2)) p:DropFirst(l) return l.Count, l[0]", 1L, "probe 2")]
    [InlineData("local t = {1.5, 2} return p:Sum(t), t[1], p:Sum({})", 3L, 1.5, 0L)]
    [InlineData("p.ar = {4, 5} p.map = {[2] = 'two'} return p.ar.Count, p.ar[1], p.map[2]", 2L, 5L, "two")]
    [InlineData("local s = Span3.new() s.b = 4 p.span = s return p.span:Sum(), Vector3.new().x", 4L, 0.0)]
    [InlineData("return p:Twice(4), Probe.Twice(5), p.new", 8L, 10L, null)]
    [InlineData("return p:Spans('a', {1, 2}), p:Pair({3, 'b'}).Item2", "a2", "b")]
    [InlineData("return p:Feel('well'), ProbeChild.new():Feel('ill')", "feels well", "feels ill")]
    [InlineData(
        "p.lst = {p, Probe.new(2)} return p:Find(p.lst, function(o) return o.nID == 2 end), p:Find(nil, print), p.Made",
        "probe 2",
        null,
        null
    )]
    [InlineData(
        "return p:Find({3, 4}, function(n) return n > 3 end), p:Find(p.ar, function(n) return n > 10 end)",
        4L,
        20L
    )]
    [InlineData("local yes, answers = p:Ask(4) return yes, answers[1]", true, 5L)]
    [InlineData("return Probes.Named.Kind.own, tostring(ProbeHeir)", 3L, "ProbeHeir")]
    public void A_value_means_the_same_on_both_sides(string source, params object?[]? expected)
    {
        // A lone null in InlineData is taken as the params array itself, not as an array with one
        // null, so the array is rebuilt here.
        expected ??= [null];
        object?[] results = Host.Run(source, "test");
        // Only as many results as expected are compared: surplus ones pass unnoticed, and missing
        // ones fail with an index error. Attributes can't hold a Probe, so a row gives its text
        // instead, such as "probe 2".
        for (int i = 0; i < expected.Length; i++)
            Assert.Equal(expected[i], results[i] is Probe found ? found.ToString() : results[i]);
    }

    /// <summary>
    /// Each row is a script that must fail and a part of its message. The message names the member
    /// or the entry where it can, so a script's author finds the wrong value.
    /// </summary>
    [Theory]
    [InlineData("p.nID = 3000000000", "Probe.nID: argument 1: 3000000000 is out of range")]
    [InlineData("p.small = -1", "-1 is out of range")]
    [InlineData("p.nID = 0/0", "is out of range")]
    [InlineData("p.nID = 'x'", "number expected, got string")]
    [InlineData("p.nID = nil", "number expected, got nil")]
    [InlineData("p.vPos = {x = 1}", "the table has no number 'y'")]
    [InlineData("p.next = {}", "Probe expected, got table")]
    [InlineData("p.fixedValue = 1", "Probe has no member 'fixedValue' to write")]
    [InlineData("p.missing = 1", "Probe has no member 'missing' to write")]
    [InlineData("Probe.missing = 1", "Probe has no member 'missing' to write")]
    [InlineData("p.Add(1, 2)", "needs a Probe before ':', got number")]
    [InlineData("p:Over(1, 2, 3, 4)", "no form takes (Probe, number, number, number, number)")]
    [InlineData("p.ar[3] = 1", "Int32[][i]: there is no entry 3 in a list of 3")]
    [InlineData("p:Sort({1, 'x'})", "Probe.Sort: argument 1: entry 2: number expected, got string")]
    [InlineData("p:Sort({a = 1})", "a list of Int32 expected, got a table with names")]
    [InlineData("p:DropFirst(p.map)", "List<Probe> expected, got Dictionary<Int32, String>")]
    public void A_value_that_does_not_fit_is_an_error_at_the_callers_line(string source, string text)
    {
        var error = Assert.Throws<LuaError>(() => Host.Run("\n" + source, "stage"));
        Assert.StartsWith("stage:2: ", error.Message);
        Assert.Contains(text, error.Message);
    }

    [Fact]
    public void A_vector_arrives_as_a_vector_where_any_object_fits()
    {
        Run("p.any = Vector3.new(1, 2, 3)");
        Assert.Equal(new Vector3(1, 2, 3), P.any);
        // Without its y the value is no longer a complete vector, so it must arrive as a plain
        // table and not as a vector with a made-up number.
        Run("local v = Vector3.new(1, 2, 3) v.y = nil p.any = v");
        Assert.IsType<LuaTable>(P.any);
    }

    [Fact]
    public void Lua_values_pass_through_C_sharp_unchanged()
    {
        var table = (LuaTable)
            Run("t = setmetatable({1, 2, nil, 4}, {__index = function(_, k) return k .. '!' end}) return t")!;
        // The table has no "a", so Get must go through __index, which appends "!" to the key.
        Assert.Equal("a!", table.Get("a"));
        Assert.Equal(2L, table.Get(2));
        table.Set("b", P);
        Assert.Same(P, table.Get("b"));
        // The table is fetched a second time through the global; Same must see one Lua table
        // behind both, and tell it from a new one.
        Assert.True(table.Same((LuaTable)Host.Globals.Get("t")!));
        Assert.False(table.Same(Host.NewTable()));
        Host.Globals.Set("u", table);
        Assert.Equal(true, Run("return rawequal(t, u)"));
        // With a hole at 3, Lua's rules would permit 2 or 4 as the length; the test relies on the
        // 4 that the constructor's four entries lead to.
        Assert.Equal(4L, table.Length);
        var keys = new List<object>();
        table.Walk(
            (key, _) =>
            {
                keys.Add(key);
                // Adding keys during a traversal is undefined for Lua's own next, so Walk has to
                // keep the new entries out of its course. Key 3 is absent because its value is
                // nil.
                table.Set("new" + key, 1L);
            }
        );
        Assert.Equal([1L, 2L, 4L, "b"], keys); // none that was added on the way
    }

    [Fact]
    public void At_follows_a_path_of_names_and_gives_null_where_it_breaks_off()
    {
        Assert.Equal(3L, Run("x = {y = {z = 3}} return x.y.z"));
        Assert.Equal(3L, Host.At("x.y.z"));
        Assert.Null(Host.At("x.q.z"));
        // x.y.z is the number 3, which has no members; the path ends in null instead of an error.
        Assert.Null(Host.At("x.y.z.w"));
    }

    [Fact]
    public void A_function_becomes_one_delegate_of_the_wanted_type()
    {
        Run("function f(n, s) got = n .. s end p.onHit = f");
        var first = P.onHit;
        P.Fire(3, "x");
        Assert.Equal("3x", Host.Globals.Get("got"));
        Run("p.onHit = f");
        // Writing the same Lua function again must give the same delegate object, or C# code could
        // not recognise or remove a handler by comparing it.
        Assert.Same(first, P.onHit);
        // Reading the member gives back the Lua function itself, not a wrapper around its
        // delegate.
        Assert.Equal(true, Run("return p.onHit == f"));

        Run("p.scale = function(v) return v * 2 end");
        Assert.Equal(3.0, P.scale!(1.5));
        // The other direction: a delegate made in C# is called by a script, 4 + 1 = 5.
        P.scale = v => v + 1;
        Assert.Equal(5.0, Run("return p.scale(4)"));
    }

    [Fact]
    public void Converters_make_a_wanted_type_out_of_other_values()
    {
        // Covers the three outcomes of a converter. Text gives a Stranger whose Value is the
        // length, so 'four' arrives as 4; a double gives null, which Take turns into 0; anything
        // else throws, and the script's error must carry the exception's text.
        LuaTypes.Convert<Stranger>(v =>
            v is string s ? new Stranger { Value = s.Length }
            : v is double ? null
            : throw new FormatException("no stranger")
        );
        LuaTypes.Add(typeof(Wants), "Wants");
        Assert.Equal(4L, Run("return Wants.Take('four')"));
        Assert.Equal(0L, Run("return Wants.Take(4.5)"));
        Assert.Contains("no stranger", Assert.Throws<LuaError>(() => Run("return Wants.Take(true)")).Message);
    }

    [Fact]
    public void Messages_have_the_schemas_field_names()
    {
        // Added without a name, so the message type is reached by its protobuf full name. Its
        // fields go by the names of the schema: type_name works, while the C# name TypeName reads
        // as nil.
        LuaTypes.Add(typeof(FieldDescriptorProto));
        Assert.Equal(
            ["a", 5L, null, null],
            Host.Run(
                """
                local m = google.protobuf.FieldDescriptorProto.new()
                m.type_name, m.oneof_index = 'a', 5
                return m.type_name, m.oneof_index, m.TypeName, m.json
                """,
                "test"
            )
        );
        // The generated setter refuses null with an exception that names its parameter 'value'.
        // That has to reach the script as a LuaError with the full field name in front.
        var error = Assert.Throws<LuaError>(() => Run("google.protobuf.FieldDescriptorProto.new().type_name = nil"));
        Assert.Contains("google.protobuf.FieldDescriptorProto.type_name: ", error.Message);
        Assert.Contains("'value'", error.Message);
    }

    public static class Wants
    {
        /// <summary>
        /// Returns 0 for null, so a conversion to null can be told from one that failed.
        /// </summary>
        public static int Take(Stranger? s) => s?.Value ?? 0;
    }
}
