namespace Orvel.Tests;

/// <summary>The client's helpers, called the way scripts call them. Each case is a script and what it answers.</summary>
public class ScriptCallTests : ContentState
{
    public ScriptCallTests()
    {
        Lua("for name, class in pairs(ScriptInterface) do _G[name] = class end");
        ScriptMgr.Instance.env.Globals.Set("numbers", new List<int> { 1 });
    }

    void Check(string source, string expected)
    {
        var answers = ScriptMgr.Instance.env.Run(source, "case");
        Assert.Equal(expected, string.Join(' ', answers.Select(answer => answer ?? "nil")));
        Assert.Empty(log.Errors);
    }

    [Theory]
    [InlineData("return GameUtils.ObjectToVector3(GameUtils.String2Vector3('1,2,3')).z", "3")]
    [InlineData("return FunctionParamSet.AutoConvertFrom({Offset = Vector3.new(1, 2, 3)}):Get('Offset').y", "2")]
    [InlineData("return GameUtils.String2Float('1.5')", "1.5")]
    [InlineData("local l = ListWrapper.Create(numbers) l:AddRange(l.mList) return l.Count", "2")]
    [InlineData("local l = ListWrapper.Create(numbers) l:Add(2.7) return l:At(1)", "2")]
    [InlineData("local l = ListWrapper.Create(numbers) return l:Contains('x')", "False")]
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
    public void Values_and_containers(string source, string expected) => Check(source, expected);

    [Theory]
    [InlineData("LinearFloat.new()", "1", "StartByTime(0, 0)", "fCur")]
    [InlineData("LinearFloat.new()", "1", "StartBySpeed(0, 0)", "fCur")]
    [InlineData("LinearFloatAngle.new()", "90", "StartByTime(0, -1)", "fCur")]
    [InlineData("LinearVector3.new()", "Vector3.new(1, 1, 1)", "StartByTime(Vector3.new(), 0)", "fCur.x")]
    [InlineData("EaseOutFloat.new()", "1", "Animate(0, 0)", "fCur")]
    public void A_move_without_time_or_speed_arrives(string smoother, string from, string start, string value) =>
        Check($"local s = {smoother} s:StartFresh({from}) s:{start} s:DoUpdate(0.02) return s.{value}", "0");

    [Fact]
    public void A_text_cut_inside_a_character_is_no_json()
    {
        Assert.Null(Lua("""return JsonUtils.ParseString('{"name":"ab\\ud83d"}')"""));
        Assert.StartsWith("System.FormatException", Assert.Single(log.Errors));
    }

    [Fact]
    public void An_address_that_is_opened_is_logged_without_its_token()
    {
        Lua("GameUtils.OpenURL('https://help/page?token=SECRET') GameUtils.OpenURL('ftp://help?token=SECRET')");
        Assert.Contains("token=***", LogMgr.sbLog.ToString());
        Assert.DoesNotContain("SECRET", LogMgr.sbLog.ToString());
    }
}
