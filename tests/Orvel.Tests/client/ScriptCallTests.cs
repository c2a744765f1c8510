/*
 * Runs short scripts against the client's helpers and compares what they return as text.
 * ScriptCases supplies the path: its constructor makes the ScriptInterface classes global, and
 * Check runs the script, joins the answers with spaces and also demands an empty error log. A case
 * that expects "nil" or "False" thus proves as well that nothing was logged as an error. Tests
 * that expect an error call Lua directly and look at the log themselves.
 */
namespace Orvel.Tests;

/// <summary>The client's helpers, called the way scripts call them.</summary>
public class ScriptCallTests : ScriptCases
{
    public ScriptCallTests()
    {
        // A typed list and an array, so the cases cover containers whose elements must be int as
        // well as untyped ones.
        Give("numbers", new List<int> { 1 });
        Give("array", new[] { 4, 5 });
    }

    /// <summary>
    /// Adding a list to itself must double it once, from 1 to 2 elements, and not chase its own
    /// growth. Into a list of int, 2.7 goes in as 2, and a text is simply not contained. Remove
    /// takes a value, not an index: l:At(0) is 4, which leaves 5. The variable list is edited from
    /// outside through GetAllVars, so FindByIdx must no longer find number 7, and setting it again
    /// must add a fresh entry.
    /// </summary>
    [Theory]
    [InlineData("return GameUtils.ObjectToVector3(GameUtils.String2Vector3('1,2,3')).z", "3")]
    [InlineData("return FunctionParamSet.AutoConvertFrom({Offset = Vector3.new(1, 2, 3)}):Get('Offset').y", "2")]
    [InlineData("return GameUtils.String2Float('1.5')", "1.5")]
    [InlineData("local l = ListWrapper.Create(numbers) l:AddRange(l.mList) return l.Count", "2")]
    [InlineData("local l = ListWrapper.Create(numbers) l:Add(2.7) return l:At(1)", "2")]
    [InlineData("local l = ListWrapper.Create(numbers) return l:Contains('x')", "False")]
    [InlineData("local l = ScriptContainers.CSArrayToList(array) return l:Contains(l[1]), l:Contains(6)", "True False")]
    [InlineData(
        """
            local l = ListWrapper.Create(ScriptContainers.NewList())
            l:AddRange(array)
            l:Remove(l:At(0))
            return l.Count, l:Contains(5)
            """,
        "1 True"
    )]
    [InlineData(
        "A = {new = function() return {mt = A} end} return ScriptObject.new('A'):CallMember(('a'):rep(8e6), {})",
        "nil"
    )]
    [InlineData("return GameModule.GameServerMgr:IsNewServer(4)", "True")]
    [InlineData("GameContext.mCurGameMode = LoginMode.new(nil) return LoginMode.Cur", "nil")]
    [InlineData(
        """
            local list = GameVariableList.new()
            list:SetVar32(7, 1)
            list:GetAllVars():RemoveAt(0)
            local gone = list:FindByIdx(7)
            list:SetVar32(7, 2)
            return gone, list.Count
            """,
        "nil 1"
    )]
    public void Scripts_convert_values_and_use_containers(string source, string expected) => Check(source, expected);

    /// <summary>
    /// Each smoother starts away from 0 and is sent to 0 with a time or speed of zero or less. One
    /// update must land exactly on the target, where dividing by that time would give no usable
    /// number and a speed of zero would never arrive.
    /// </summary>
    [Theory]
    [InlineData("LinearFloat.new()", "1", "StartByTime(0, 0)", "fCur")]
    [InlineData("LinearFloat.new()", "1", "StartBySpeed(0, 0)", "fCur")]
    [InlineData("LinearFloatAngle.new()", "90", "StartByTime(0, -1)", "fCur")]
    [InlineData("LinearVector3.new()", "Vector3.new(1, 1, 1)", "StartByTime(Vector3.new(), 0)", "fCur.x")]
    [InlineData("EaseOutFloat.new()", "1", "Animate(0, 0)", "fCur")]
    public void A_smoother_without_time_or_speed_arrives_at_once(
        string smoother,
        string from,
        string start,
        string value
    ) => Check($"local s = {smoother} s:StartFresh({from}) s:{start} s:DoUpdate(0.02) return s.{value}", "0");

    /// <summary>
    /// Some results need working out. Right keeps the sign, so -8 becomes -4. "\171" is a decimal
    /// escape, hence AB in hex. The point (1, 3) lies over the segment at distance 3, but (7, 4) is
    /// nearest to its end (4, 0), with sides 3 and 4 and so distance 5. The box's radius is that of
    /// its farthest corner (3, 4) from the node, again 5. Client lists count from 0 in scripts:
    /// rows[1] is the row with idx 2, the first that Late accepts.
    /// </summary>
    [Theory]
    [InlineData(
        "local B = BitwiseOp return B.AND(6, 3), B.OR(6, 3), B.XOR(6, 3), B.INV(0), B.Left(1, 4), B.Right(-8, 1)",
        "2 7 5 -1 16 -4"
    )]
    [InlineData(
        """
            local read = GameUtils.ParseEnumPlusFormatedString
            return read('#ATTR_HP+1', enum.AttrType), read('#stand + 1', ePlayerState), read('#EVENT_CHAT', enum.EventType)
            """,
        "10002 11 2019902"
    )]
    [InlineData("return GameUtils.LongEquals(1 << 40, '1099511627776'), GameUtils.Long2Float(3)", "True 3")]
    [InlineData("return GameUtils.BytesToString('\\0\\171')", "00AB")]
    [InlineData(
        "local at = GameUtils.RandomInBounds(Box.new(Vector3.new(1, 2, 3), Vector3.new(2, 2, 3))) return at.x >= 1 and at.x <= 2, at.y",
        "True 2"
    )]
    [InlineData(
        "local a, b = Node.new(), Node.new() b.Position = Vector3.new(4, 0, 0) GameUtils.AlignPosition(a, b) return a.Position.x",
        "4"
    )]
    [InlineData(
        "local map = AssetBundleResMap.new() map.mapRes['a/b'] = Node.new('b') return map:GetResByPath('a/b').Name, map:GetResByPath('a')",
        "b nil"
    )]
    [InlineData(
        "GlobalOP.LogShow(4) local only = LogMgr.nFilter GlobalOP.LogShowAll() return only, LogMgr.IsOn(2048)",
        "4 True"
    )]
    [InlineData(
        """
            ReflectionUtils.TypeSetMember(ResLoadWarning, 'bOpen', true)
            ReflectionUtils.TypeStaticCall(ResLoadWarning, 'WarnResLoad', {'map', 0.5, 'slow'})
            return ReflectionUtils.TypeGetMember(ResLoadWarning, 'sReport'), ReflectionUtils.TypeHasStaticField(ResLoadWarning, 'x')
            """,
        "map,\tin 0.5000s,slow\n False"
    )]
    [InlineData(
        """
            WWWNotifier.AddLuaListener(setmetatable({}, {__tostring = function() return 'mine' end}), print)
            local text = StringBuilder.new()
            GameDump.DumpListeners(text)
            return tostring(text)
            """,
        "WWWNotifier\n\tmine\n"
    )]
    [InlineData(
        """
            local function Nearest(x, y)
              return ColliderMath2D.Point2LineSegmentDistance(Vector2.new(0, 0), Vector2.new(4, 0), Vector2.new(x, y))
            end
            local near, distance, inside = Nearest(1, 3)
            local last, further, outside = Nearest(7, 4)
            return near.x, distance, inside, last.x, further, outside
            """,
        "1 3 True 4 5 False"
    )]
    [InlineData(
        """
            local rows = config.ItemBase.new().item
            for i = 1, 3 do
              local row = config.ItemBase.Item.new()
              row.idx = i
              rows:Add(row)
            end
            local function Late(row) return row.idx > 1 end
            local found, all = ProtoUtils.RepeatedFind(rows, Late), ProtoUtils.RepeatedFindAll(rows, Late)
            return found == rows[1], all.Count, all[1].idx, ProtoUtils.RepeatedToList(rows).Count, ProtoUtils.RepeatedFind(nil, Late)
            """,
        "True 2 3 3 nil"
    )]
    [InlineData(
        """
            function Split(text) return text:sub(1, 1), text:sub(2) end
            local called, parts = ScriptMgr.Instance:ScriptStaticCall('Split', {'urn'})
            return called, parts[0], parts[1], ScriptMgr.Instance:ScriptStaticCall('Nobody', {})
            """,
        "True u rn False nil"
    )]
    [InlineData(
        """
            local box = Node.new():Add(GameColliderBox)
            box:SetBounds(Vector3.new(-1, 0, -1), Vector3.new(3, 1, 4))
            return box.Max.z, box.fRadius2DCached
            """,
        "4 5"
    )]
    [InlineData("local flash = PlayerMaterialInput_Behit.new() return flash:GetValue(1), flash:GetTexture(0)", "0 nil")]
    public void Scripts_use_the_clients_small_helpers(string source, string expected) => Check(source, expected);

    /// <summary>
    /// The node starts at the origin, so an expected value can only come from the tween. The
    /// transform case goes from a new node to `far`, which stands at x 9.
    /// </summary>
    [Theory]
    [InlineData("BeginTweenPosition(node, 1, Vector3.new(4, 0, 0), true)", "node.Position.x", "4")]
    [InlineData("BeginTweenTransform(node, 1, Node.new(), far)", "node.Position.x", "9")]
    [InlineData("BeginTweenAlpha(node, 1, 0.25)", "node:Get(CanvasGroup).Alpha", "0.25")]
    public void Tweens_end_at_their_target(string start, string value, string expected)
    {
        Lua("node, far = Node.new(), Node.new() node:Add(CanvasGroup) far.Position = Vector3.new(9, 0, 0)");
        Lua("GameUtils." + start);
        // Enough steps to finish a tween of length 1; the value is checked after the end, not on
        // the way.
        Steps(60);
        Check("return " + value, expected);
    }

    [Fact]
    public void A_text_cut_inside_a_character_is_no_json()
    {
        Assert.Null(Lua("""return JsonUtils.ParseString('{"name":"ab\\ud83d"}')"""));
        Assert.StartsWith("System.FormatException", Assert.Single(log.Errors));
    }

    [Fact]
    public void An_address_that_is_opened_is_logged_without_its_token()
    {
        // Two schemes are tried, as the token has to stay out of the log for both, whatever
        // becomes of the address. The check for the masked form shows that an address was logged
        // at all.
        Lua("GameUtils.OpenURL('https://help/page?token=SECRET') GameUtils.OpenURL('ftp://help?token=SECRET')");
        Assert.Contains("token=***", LogMgr.sbLog.ToString());
        Assert.DoesNotContain("SECRET", LogMgr.sbLog.ToString());
    }
}
