/*
 * Tests the wrappers and facades through which Lua reaches the client, along with the text dumps
 * of GameDump. The constructor makes the entries of ScriptInterface global, Give hands a C# object
 * to the scripts, and Lua runs a chunk and returns its first result. Errors in a script end up in
 * the log instead of failing the test, which is why tests that run scripts finish by checking that
 * the log is empty.
 */
using System.Text;

namespace Orvel.Tests;

/// <summary>What scripts reach through the names of ScriptInterface.</summary>
public class FacadeTests : ContentState
{
    /// <summary>
    /// Scripts can then write ListWrapper instead of ScriptInterface.ListWrapper, as the chunks
    /// below do.
    /// </summary>
    public FacadeTests() => Lua("for name, class in pairs(ScriptInterface) do _G[name] = class end");

    static void Give(string name, object value) => ScriptMgr.Instance.env.Globals.Set(name, value);

    [Fact]
    public void Scripts_change_the_clients_containers_in_place()
    {
        var (numbers, map) = (new List<int> { 1 }, new Dictionary<int, string> { [7] = "seven" });
        Give("numbers", numbers);
        Give("map", map);
        Give("array", new float[2]);
        Assert.Equal(
            "seven,seven,nil,1",
            Lua(
                """
                local m = DictionaryWrapper.Create(map, 'int')
                m:Add(8, 'eight')
                return table.concat({m:Get(7), m:Get(7.0), tostring(m:Get(9)), ListWrapper.Create(numbers):At(0)}, ',')
                """
            )
        );
        Assert.Equal("eight", map[8]);
        // The list goes from [1] to [1, 5] and then to [2, 5]. Reading at -1 and at 2, just past
        // either end, gives nil. The variable outside is global on purpose, so that a later chunk
        // can return it.
        Lua(
            "local l = ListWrapper.Create(numbers) l:Add(5) l:Set(0, 2) outside = tostring(l:At(-1)) .. tostring(l:At(2)) ArrayWrapper.Create(array):Set(1, 3)"
        );
        Assert.Equal([2, 5], numbers);
        Assert.Equal("nilnil", Lua("return outside"));
        // Lua hands the float back as a double; any other type becomes 0 here and fails the
        // comparison.
        Assert.Equal(3f, Lua("return ArrayWrapper.Create(array):At(1)") is double d ? (float)d : 0);
        Assert.Null(Lua("return ListWrapper.Create(nil)"));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Scripts_turn_tables_into_lists_and_lists_into_tables()
    {
        Give("numbers", new List<int> { 2, 5 });
        // The conversion stops at the first nil, so the 4 behind the gap is not taken and two
        // items remain.
        Assert.Equal(2L, Lua("return ScriptContainers.NewListFromTable({1, 2, nil, 4}).Count"));
        Assert.Equal(
            "2 5 0",
            Lua(
                "local t = ScriptContainers.FromList(numbers) return t[1] .. ' ' .. t[2] .. ' ' .. #ScriptContainers.FromList(ScriptContainers.NewList())"
            )
        );
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void The_facades_do_not_fail_without_a_view_a_mode_or_a_client()
    {
        Assert.Equal(
            true,
            Lua(
                """
                return ConfigMgrInterface.ConfigBaseMgr == GameResource.ConfigMgr
                """
            )
        );
        Assert.Equal("", Lua("return AudioInterface.GetCurMusicName()"));
        // Properties are found by reflection, so a new one is covered without a change here. A
        // getter that throws shows up in the log, which is checked at the end.
        foreach (var facade in (Type[])[typeof(ConfigMgrInterface), typeof(GameModule), typeof(GameResource)])
        foreach (var property in facade.GetProperties())
            Lua($"local _ = {facade.Name}.{property.Name}");
        // The calls with nil and without a view must do nothing, and those that return an object
        // must return nil or false, or else the script raises an error.
        Lua(
            """
            UIScriptInterface.HideAllForms() UIScriptInterface.ShowForm(nil, 0, nil) AudioInterface.PlayMusic('a', true) SceneScriptInterface.ModelShowChild('x')
            if SceneScriptInterface.PlayEffectPos(1, 2, 3, 'x') or SceneScriptInterface.ModelGetRoot() or UIScriptInterface.GetScriptClass(nil) then error('something') end
            """
        );
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void A_dump_of_a_user_has_a_heading_for_each_kind_of_record()
    {
        var text = new StringBuilder();
        GameDump.DumpNexus(new UserSelf { src = new() { Id = 5 } }, 2, text);
        // The user is almost empty, so the headings have to be written even when there are no
        // records beneath them.
        foreach (
            string heading in (string[])
                ["Role:", "Item:", "Attr:", "Var:", "Quest:", "Friend:", "MailSy:", "MailN:", "MailSp:", "Event:"]
        )
            Assert.Contains($"\n{heading}\n", text.ToString());
        Assert.Equal("\t\t\t", GameDump._Indent2String(3));
    }

    [Fact]
    public void A_dump_of_the_modules_ends_with_the_current_scene()
    {
        var text = new StringBuilder();
        GameDump.DumpModules(text);
        Assert.EndsWith("\ncursc=", text.ToString()); // there is none
    }
}
