/*
 * Runs Lua sources through ScriptMgr and checks the values that come back, the errors in the log,
 * and the C# objects that are tied to Lua objects. Tests that need a Lua class first run Classes,
 * which defines Thing and a global table named log. Members of Thing append to that table and Log
 * joins it with spaces, so one string shows which calls came and in what order. The globals live
 * in Scripts.env, so Classes has to run before a ScriptObject or ScriptRun is made for Thing. Pack
 * makes the bundles for the tests that load scripts or a node template.
 */
using Vorn.Lua;

namespace Orvel.Tests;

/// <summary>The Lua environment, its objects with delayed calls, and their hosts in the scene.</summary>
public class ScriptTests : CleanState
{
    /// <summary>
    /// Class puts each class into a global of its name. Its objects look members up in the class
    /// through __index, so a function that is added to Thing later also shows on older objects. The
    /// constructor keeps its arguments in args for tests to inspect.
    /// </summary>
    const string Classes = """
        function Class(name)
          local c = {} _G[name] = c
          c.new = function(...) local o = setmetatable({mt = c, args = {...}}, {__index = c}) return o end
          function c:F(x) log[#log + 1] = x end
          function c:OnDestroy() log[#log + 1] = 'destroy' end
          return c
        end
        log = {} Class('Thing')
        """;

    static ScriptMgr Scripts => ScriptMgr.Instance;

    /// <summary>
    /// A Lua error does not fail the assertion: ScriptDoString still answers true, the result is
    /// null and the error goes to the log. A test that needs its source to succeed must therefore
    /// look at the result or at log.Errors.
    /// </summary>
    static object? Run(string source)
    {
        Assert.True(Scripts.ScriptDoString(source, out object? result));
        return result;
    }

    static string Log() => (string)Run("return table.concat(log, ' ')")!;

    static Bundle Pack(string name, string text) => Pack([(name, text)]);

    static Bundle Pack(params (string Name, string Text)[] files) => Bundle.Open(Zip(files), "scripts")!;

    /// <summary>
    /// The bundle lists its files out of order. B10_first sets order to 'b', b20_Bad does not
    /// compile, c10_last appends 'c', and Game.Start adds '!' once all are loaded, which gives
    /// "bc!". Had c10_last run first, order would have been nil and the concatenation would have
    /// failed.
    /// </summary>
    [Fact]
    public void Scripts_run_in_name_order_and_a_broken_one_stops_no_other()
    {
        // No Game table exists yet: the update must get by without one, and a static call to a
        // missing function answers false.
        Scripts.Update();
        Assert.False(Scripts.ScriptStaticCall("Game.Order", []));
        Scripts.LoadAssetBundle([
            Pack(
                ("c10_last.lua", "order = order .. 'c' function Game.Start() order = order .. '!' end"),
                ("b20_Bad.lua", "order = order .. "),
                (
                    "B10_first.lua",
                    "order = 'b' Game = {Order = function(...) return order, ... end, Update = function() frames = (frames or 0) + 1 end}"
                )
            ),
            null,
        ]);

        // The int 7 comes back as a long, because Lua integers have 64 bits.
        Assert.True(Scripts.ScriptStaticCall("Game.Order", [7], out object?[]? all));
        Assert.Equal(["bc!", 7L], all);
        Assert.StartsWith("b20_Bad:1: ", log.Errors[0]);
        Assert.Equal("Error while compiling:b20_Bad", log.Errors[1]);
        // Game.Update runs once for each of these two calls. The update at the top of the test
        // came before Game existed and left frames alone.
        Scripts.Update();
        Scripts.Update();
        Assert.Equal(2L, Run("return frames"));
    }

    [Fact]
    public void A_script_that_fails_while_it_is_loaded_is_logged_with_the_calls_that_led_there()
    {
        Scripts.LoadAssetBundle([
            Pack(
                ("a.lua", "Game = {Start = function() end}\nfunction Glaze(pot)\n  return pot.glaze\nend"),
                ("b.lua", "Glaze({})\nGlaze()")
            ),
        ]);
        Assert.StartsWith("a:3: attempt to index a nil value", log.Errors[0]);
        Assert.EndsWith("'Glaze'\n\tb:2: in main chunk", log.Errors[0]);
        Assert.Equal("Error while compiling:b", log.Errors[1]);
    }

    /// <summary>
    /// The error in Start is thrown to the caller of LoadAssetBundle, whereas the one in Update is
    /// only logged. Two failing frames leave a single entry, so a broken update does not flood the
    /// log.
    /// </summary>
    [Fact]
    public void An_error_in_the_games_start_reaches_the_loader_and_the_update_runs_all_the_same()
    {
        var bundle = Pack(
            "a.lua",
            "Game = {Start = function() error('no') end, Update = function() error('frame') end}"
        );
        Assert.Throws<LuaError>(() => Scripts.LoadAssetBundle([bundle]));
        Scripts.Update();
        Scripts.Update();
        Assert.StartsWith("a:1: frame\n", Assert.Single(log.Errors));
    }

    /// <summary>
    /// The script passes nil as the bundle. If that call threw, the return after it would not run
    /// and Run would give null; the count of 0 shows that the script went on and parsed a text
    /// without entries.
    /// </summary>
    [Fact]
    public void A_text_bundle_that_is_damaged_does_not_end_the_script_that_gives_it()
    {
        Assert.Equal(
            0L,
            Run(
                """
                ConfTableMgr.Instance:LoadAssetBundle(nil)
                return ServerConfigSpecial.ParseSceneNPCConf(ConfTableMgr.Instance:GetConfigText("SceneNPC")).Count
                """
            )
        );
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Running_a_source_returns_its_first_value_and_logs_an_error_with_the_source()
    {
        Assert.Equal(1L, Run("return 1, 2"));
        Assert.Null(Run("error('x')"));
        Assert.Equal("chunk:1: x\n===>error('x')", Assert.Single(log.Errors));
    }

    /// <summary>
    /// The expected numbers are longs because Lua integers reach C# as Int64, and Assert.Equal on
    /// objects does not treat an int and a long as equal.
    /// </summary>
    [Theory]
    [InlineData("ObjectType.OBJECT_USER", 1001L)]
    [InlineData("AttrType.ATTR_HP", (long)ATTR_HP)]
    [InlineData("EventType.EVENT_CLIENT_BEGIN", 1000000L)]
    [InlineData("ItemSubClass.ITEM_EQUIP_SUIT", 46L)]
    [InlineData("SceneType.SCENE_PVE_BOSS", 8L)]
    [InlineData("ePlayerSkillChain.usableitem6", 16L)]
    [InlineData("UIItemViewType.any", null)]
    public void Scripts_find_enumerations_under_their_schema_names(string path, object? value) =>
        Assert.Equal(value, Run("return enum." + path));

    [Fact]
    public void Scripts_see_classes_messages_and_parameter_sets()
    {
        // The text tells an integer from a float, which Lua would write as 3.0.
        Assert.Equal("3", Run("local e = entity.Event.new() e.idx = 3 return tostring(e.idx)"));
        // Lists keep the numbering of C#, from 0, so index 1 of '4,5' is the 5.
        Assert.Equal(5L, Run("return GameUtils.String2IntList('4,5')[1]"));
        Assert.Same(Scripts, Run("return ScriptMgr.Instance"));
        var so = new ScriptRun();
        Scripts.env.Globals.Set("so", so);
        // The parameters come as a text, a table and an empty text. No class Nobody exists, and
        // still none of the calls may log an error.
        Run(
            "so:ContructAsBattleLogic('Nobody', 'a=1;b=2') so:ContructAsBattleLogic('Nobody', {a = 1}) so:ContructAsBattleLogic('Nobody', '')"
        );
        Assert.Empty(log.Errors);
    }

    /// <summary>
    /// The first call looks for Late in vain, and that miss is remembered for the class, not for
    /// the object: b gets null as well, although Late exists by then. Loading the scripts again
    /// drops what was remembered, and the same b then finds the function.
    /// </summary>
    [Fact]
    public void Members_are_looked_up_once_for_each_class_until_the_scripts_are_loaded_again()
    {
        Run(Classes);
        var a = new ScriptObject("Thing");
        var b = new ScriptObject("Thing");
        Assert.Null(a.CallMember("Late", []));
        Run("function Thing:Late(x) return self == held, x end");
        Assert.Null(b.CallMember("Late", []));
        Run("Game = {Start = function() end}");
        Scripts.LoadAllScripts();
        // The global held is b's own Lua table, so the true in the result proves that CallMember
        // passes the object as self.
        Scripts.env.Globals.Set("held", b.GetTable());
        Assert.Equal([true, 4L], b.CallMember("Late", [4]));
    }

    [Fact]
    public void An_object_has_an_id_of_its_own_and_its_class_gets_the_arguments()
    {
        Run(Classes);
        var a = new ScriptObject("Thing", [5]);
        var b = new ScriptObject("Thing");
        Assert.Equal(a.nID + 1, b.nID);
        // The argument list starts at index 1 in Lua, so the 5 is the first argument that the
        // class's new received.
        Assert.Equal(5L, ((LuaTable)a.GetTable()!.Get("args")!).Get(1));
    }

    [Fact]
    public void An_error_in_a_member_is_logged_once_with_its_traceback_or_thrown()
    {
        Run(Classes);
        var b = new ScriptObject("Thing");
        Run("local function deep() error('oh') end\nfunction Thing:Fails() deep() end");
        // A member that fails gives an empty result, whereas a member that is not found gives
        // null. The loop fails twice to show that the error is logged only once.
        for (int i = 0; i < 2; i++)
            Assert.Empty(b.CallMember("Fails", [])!);
        Assert.Matches(@"^chunk:1: oh\nstack traceback:(\n.*)*chunk:2:", Assert.Single(log.Errors));
        b.bCatchException = false;
        Assert.Throws<LuaError>(() => b.CallMember("Fails", []));
    }

    /// <summary>
    /// A release or an unknown class throws nothing: the object just turns invalid, and calls on it
    /// give null without reaching Lua.
    /// </summary>
    [Fact]
    public void An_object_that_is_released_or_has_no_class_is_invalid()
    {
        Run(Classes);
        var b = new ScriptObject("Thing");
        b.Release();
        Assert.False(b.IsValid());
        Assert.Null(b.CallMember("F", [1]));
        Assert.False(new ScriptObject("Nobody").IsValid());
    }

    /// <summary>
    /// The first update after a call is queued only starts its clock. With steps of 0.4, the later
    /// updates see 0.4, 0.8 and 1.2 seconds gone, so a delay of 0 is up in the second update and a
    /// delay of 1 in the fourth.
    /// </summary>
    [Fact]
    public void A_delayed_call_comes_once_when_its_time_is_up()
    {
        Run(Classes);
        var run = new ScriptRun("Thing");
        run.DelayCall(0, "F", "now");
        run.DelayCall(1, "F", "later");
        // Fails is not defined until the next line, which works because the member is looked up
        // when the call is due. Its error must not keep the later call from coming.
        run.DelayCall(0, "Fails", null);
        Run("function Thing:Fails() log[#log + 1] = 'fail' error('x') end");
        run.Update(0.4f);
        Assert.Equal("", Log());
        run.Update(0.4f);
        Assert.Equal("now fail", Log());
        run.Update(0.4f);
        Assert.Equal("now fail", Log());
        Assert.True(run.IsDoingDelayCall("F"));
        run.Update(0.4f);
        Assert.Equal("now fail later", Log());
        Assert.False(run.IsDoingDelayCall(""));
    }

    [Fact]
    public void A_delayed_call_may_cancel_others_and_queue_new_ones()
    {
        Run(Classes);
        var run = new ScriptRun("Thing");

        // When a call queues another one, the delay of the new one starts in the same update. A cancelled call never
        // comes.
        Scripts.env.Globals.Set("run", run);
        // Cancelling goes by name and affects only what is queued at that moment, so the call to F
        // that is queued right afterwards survives.
        Run("function Thing:Chain() run:CancelDelayCall('F') run:DelayCall(0, 'F', 'chained') end");
        run.DelayCall(0, "Chain", null);
        run.DelayCall(0, "F", "dropped");
        // The first update starts both clocks. In the second, Chain removes the 'dropped' call,
        // which is due as well, and queues 'chained', which comes in the third.
        run.Update(1);
        run.Update(1);
        run.Update(1);
        Assert.Equal("chained", Log());
    }

    [Fact]
    public void A_script_node_gives_its_class_references_and_values_and_passes_on_events_and_its_end()
    {
        // This constructor replaces the one from Classes and takes the host node. It sets no
        // metatable, yet the host must still reach F and OnDestroy.
        Run(
            Classes
                + """

                function Thing.new(node)
                  local o = {mt = Thing}
                  node:AutoBindRefCtrl(o)
                  node:DelayCall(0, 'F', 'never')       -- dropped when the object becomes enabled, right after this
                  return o
                end
                """
        );
        var template = Pack(
                "root.node.json",
                """
                { "name": "root", "components": [ { "type": "Light" }, { "type": "LuaNode", "sClassName": "Thing",
                    "arControlRef": [ { "name": "light", "ctrl": "@" }, { "name": "start", "ctrl": "@Start:Button" }, { "name": "gone" } ],
                    "arValueDef": [ { "name": "i", "value": "x" }, { "name": "f", "valuetype": "eFloat", "value": "2.5" },
                                    { "name": "s", "valuetype": "eString", "value": "text" } ] } ],
                  "nodes": [ { "name": "Start", "components": [ { "type": "Button" } ] } ] }
                """
            )
            .Load<Node>("root")!;
        // The template gets no script object; only its spawned copies do.
        Assert.False(template.Get<LuaNode>()!.IsValid());
        var root = Node.Spawn(template)!;
        var host = root.Get<LuaNode>()!;

        var inst = host.GetScriptClass()!;
        Assert.Equal(
            [root.Get<Light>(), root.Below<Button>(), null, 0L, 2.5, "text"],
            new[] { "light", "start", "gone", "i", "f", "s" }.Select(inst.Get)
        );
        // A call with delay 0 comes in the second update at the latest, so two steps are enough to
        // show that 'never' was dropped.
        engine.Step(0.1f);
        engine.Step(0.1f);
        // The event runs at once. The timed call comes in the third step: the first starts its
        // clock, and after that 0.1 and 0.2 seconds have passed against 0.15.
        host.DelayCall(0.15f, "F", "timed");
        host.OnEventWithParam("F", ["event"]);
        for (int i = 0; i < 3; i++)
            engine.Step(0.1f);
        Assert.Equal("event timed", Log());
        Engine.Destroy(root);
        engine.Step(0.1f);
        Assert.Equal("event timed destroy", Log());
        Assert.False(host.IsDoingDelayCall(""));
    }

    /// <summary>
    /// Makes NotifyLua callable from the test. The name F matters only for a script object; a
    /// listener made from a function calls that function instead.
    /// </summary>
    sealed class Listener(object? o1, object? o2) : LuaListener_Base(o1, o2)
    {
        public void Tell(object? what) => NotifyLua("F", [what]);
    }

    /// <summary>
    /// A listener is made from a script object, from a table and its function, or from a function
    /// alone. The object's F logs "x", the function with a table gets that table first and logs
    /// "truex", and the plain function gets one argument and logs "1x".
    /// </summary>
    [Fact]
    public void A_listener_is_found_again_by_the_values_it_was_made_from()
    {
        Run(
            Classes
                + " t, u = {}, {} function plain(...) log[#log + 1] = select('#', ...) .. ... end function of(t2, x) log[#log + 1] = tostring(t2 == t) .. x end"
        );
        // As each reading yields another C# reference, a match has to compare the Lua values
        // behind the references.
        object? Value(string name) => Scripts.env.Globals.Get(name); // a new reference each time
        var thing = new ScriptObject("Thing");
        (object? O1, object? O2)[] pairs = [(thing, null), (Value("t"), Value("of")), (Value("plain"), null)];
        var listeners = pairs.Select(p => new Listener(p.O1, p.O2)).ToList();
        foreach (var listener in listeners)
            listener.Tell("x");
        Assert.Equal("x truex 1x", Log());

        Assert.Equal([true, false, false], listeners.Select(l => l.CheckParamsMatch(thing, null)));
        Assert.Equal([false, true, false], listeners.Select(l => l.CheckParamsMatch(Value("t"), Value("of"))));
        Assert.Equal([false, false, true], listeners.Select(l => l.CheckParamsMatch(Value("plain"), null)));
        // Neither the right function with another table nor a different script object may match.
        Assert.DoesNotContain(
            true,
            listeners.Select(l =>
                l.CheckParamsMatch(Value("u"), Value("of")) || l.CheckParamsMatch(new ScriptObject(), null)
            )
        );
        Assert.False(new Listener(Value("t"), null).IsValid());
        Assert.False(new Listener("text", null).IsValid());
    }

    [Fact]
    public void Reflection_reaches_private_members_of_known_classes_only()
    {
        Assert.Equal(
            [true, null, null, ""],
            [
                .. Scripts.env.Run(
                    """
                    return ReflectionUtils.GetTypeByName('ScriptMgr') == ScriptMgr, ReflectionUtils.GetTypeByName('System.IO.File'),
                           ReflectionUtils.GetTypeByName('Engine'), ReflectionUtils.TypeName(nil)
                    """,
                    "test"
                ),
            ]
        );
        // Private members can be read, written and called, but ObjectHasField answers true only
        // for the public one. The two members marked NotForScripts are joined with "or", so the
        // null shows that neither gives a value.
        Assert.Equal(
            [3L, false, 9L, 7L, null, true, 6L],
            [
                .. Scripts.env.Run(
                    """
                    local o, R = ScriptReflected.new(), ReflectionUtils
                    local sum = R.OjbectCallMember(o, 'Sum', {1, 2})
                    R.ObjectSetMember(o, 'own', 9)
                    R.ObjectSetMember(o, 'Kept', 6)
                    R.ObjectSetMember(o, 'Seen', 1) -- nothing happens: these cannot be written
                    R.TypeSetMember(ScriptReflected, 'Most', 1)
                    return sum, R.ObjectHasField(o, 'own'), R.ObjectGetMember(o, 'own'), R.TypeStaticCall(ScriptReflected, 'Seven', nil),
                           R.ObjectGetMember(o, 'secret') or R.ObjectGetMember(o, 'Veiled'), R.ObjectHasField(o, 'Kept'), o.Kept
                    """.Replace("ScriptReflected", Known()),
                    "test"
                ),
            ]
        );
        Assert.Contains(
            "takes 2 arguments, not 1",
            Assert
                .Throws<LuaError>(() =>
                    Scripts.env.Run($"ReflectionUtils.OjbectCallMember({Known()}.new(), 'Sum', {{1}})", "test")
                )
                .Message
        );

        // Registers the class under the name that the sources use. C# evaluates the call while it
        // builds the source, so the class is known before Lua runs. Both uses register it, so
        // adding a type twice must do no harm.
        static string Known()
        {
            LuaTypes.Add(typeof(Reflected), "Reflected");
            return "Reflected";
        }
    }

    /// <summary>
    /// Has a member for each rule: private, marked NotForScripts, constant, without a setter, and
    /// with a private setter, which reflection from scripts may still use.
    /// </summary>
    public class Reflected
    {
        public const int Most = 8;

        int own = 4;

        [NotForScripts]
        int secret = 1;

        int Sum(int a, int b) => a + b;

        static int Seven() => 7;

        public int Seen => own + secret;

        public int Kept { get; private set; }

        [NotForScripts]
        public int Veiled => secret;
    }
}
