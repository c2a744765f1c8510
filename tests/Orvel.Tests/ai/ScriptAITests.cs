/*
 * Runs AIs written in Lua and checks when their methods are called, how they replace one another
 * and how a switcher chooses between them. The constructor loads the Lua classes, whose methods
 * write to a shared log through Note. A test starts an AI by name, steps the hero or sends events,
 * and compares the log. As Log also empties that log, the order of its calls decides what a check
 * gets to see.
 */
using Vorn.Lua;

namespace Orvel.Tests;

/// <summary>AIs whose decisions scripts make, and scripts that choose AIs.</summary>
public class ScriptAITests : Fight
{
    /// <summary>
    /// Start names Think as the update function and queues a short wait, after which Idle is due.
    /// Hasty starts another AI inside its own constructor. Eye is a switcher: it notes the name of
    /// the current AI and then asks for "s/Brain" on each look, whether or not that one is running.
    /// </summary>
    const string Classes = """
        log = {}
        function Note(...) log[#log + 1] = table.concat({...}, ' ') end
        Brain = {} Brain.__index = Brain
        function Brain.new(pl, ai) local o = setmetatable({mt = Brain, pl = pl, ai = ai}, Brain) return o end
        function Brain:Start() self.ai.sUpdateFunc = 'Think' Note('start', self.pl:GetID()) self.ai:PushActionWait(0.1) end
        function Brain:Think() Note('think') end
        function Brain:Idle() Note('idle') end
        function Brain:Go(fps) Note('go', fps:GetI('x', 0)) end
        function Brain:OnHurtBack() Note('back') end
        function Brain:OnHurtBati() Note('bati') end
        function Brain:OnDestroy() Note('end') end
        Hasty = {} Hasty.__index = Hasty
        function Hasty.new(pl, ai) pl:StartAI('s/Brain') return setmetatable({mt = Hasty}, Hasty) end
        Eye = {} Eye.__index = Eye
        function Eye.new() return setmetatable({mt = Eye}, Eye) end
        function Eye:OnCreate(fps) Note('eye', PlayerAISwitcher.GetPlayer():GetID()) end
        function Eye:UpdateLogic() Note('look', PlayerAISwitcher.GetCurAI()) PlayerAISwitcher.SwitchAI('s/Brain') end
        """;

    readonly PlayerObj hero;

    public ScriptAITests()
    {
        Assert.True(ScriptMgr.Instance.ScriptDoString(Classes, out _));
        hero = Hero();
    }

    /// <summary>
    /// Returns the notes joined by commas and starts a new log, so a later call shows just what
    /// came after. Some tests call it merely to drop earlier notes.
    /// </summary>
    static string Log()
    {
        ScriptMgr.Instance.ScriptDoString("local all = table.concat(log, ',') log = {} return all", out object? result);
        return (string)result!;
    }

    /// <summary>
    /// A chance of 2 is above 1 and so must succeed. In MultiProbability the entry 0 can never be
    /// chosen and the 2 after it must be, so the result 1 counts entries from 0.
    /// </summary>
    [Theory]
    [InlineData("AIUtil.Probability(2)", true)]
    [InlineData("AIUtil.MultiProbability({0, 2, 1})", 1L)]
    [InlineData("AIUtil.IsNearPoint(pl, 0, 0, 1, 1)", true)]
    [InlineData("pl.mInput:HaveDirInput()", false)]
    [InlineData("PlayerInputHelper_Move.BeginHelpMove(pl.mInput, 9, 0).bActive", true)]
    public void Scripts_reach_what_AIs_are_made_of(string expression, object expected)
    {
        // Hands the hero over through a function that stores it in the global pl, which the
        // expressions use.
        ScriptMgr.Instance.ScriptDoString("return function(o) pl = o end", out object? give);
        ((LuaFunction)give!).Call([hero]);
        Assert.True(ScriptMgr.Instance.ScriptDoString("return " + expression, out object? result));
        Assert.Equal(expected, result);
    }

    [Fact]
    public void The_methods_of_a_script_AI_are_called_by_their_names()
    {
        hero.StartAI("s/Brain");
        Assert.Equal("start 1", Log());
        Step(Frame, hero);
        Assert.Equal("think", Log());
        Step(0.3f, hero);
        Assert.Contains("idle", Log());
        hero.mAI!.CallAIEvent("Go", new("x=7"));
        // The same call reaches OnHurtBati while the hero is not in action 300, and OnHurtBack
        // once he is.
        hero.mAI.OnBeHit(new());
        hero.SetAction(300, 2);
        hero.mAI.OnBeHit(new());
        hero.StartAI("");
        Assert.Equal("go 7,bati,back,end", Log());
    }

    [Fact]
    public void An_AI_that_replaces_itself_while_it_is_made_stays_replaced()
    {
        hero.StartAI("s/Hasty");
        // The inner StartAI finishes before the outer one does. The outer one must then drop its
        // own result, or Brain would be ended and the name would be "s/Hasty".
        Assert.Equal(("s/Brain", "start 1"), (hero.GetAIName(), Log()));
    }

    [Fact]
    public void An_unknown_script_AI_ends_the_old_one_and_does_not_start()
    {
        hero.StartAI("s/Brain");
        Log();
        hero.StartAI("s/Nobody");
        // The AI object stays in place but is marked as not started, while the old one has already
        // had its OnDestroy.
        Assert.False(hero.mAI!.bAIInitOK);
        Assert.Equal("end", Log());
    }

    [Fact]
    public void A_script_AI_does_not_keep_a_destroyed_character_in_memory()
    {
        hero.StartAI("s/Brain");
        // The table holds its value weakly, so the test itself does not keep the character alive.
        // After the collection the entry is empty unless the AI or its script still refers to him.
        Script("seen = setmetatable({a}, {__mode = 'v'})", hero);
        Engine.Destroy(hero.Node);
        engine.Step(Frame);
        ScriptMgr.Instance.GabbageCollect();
        Assert.Null(Script("return seen[1]"));
    }

    [Fact]
    public void A_switcher_looks_once_a_second_and_starts_an_AI_only_if_it_is_another_one()
    {
        hero.StartAI("pas/Eye");
        Step(Frame, hero);
        // The first look comes before any AI runs, so the name after "look" is empty. The switch
        // then starts Brain within the same step.
        Assert.Equal("eye 1,look ,start 1", Log());
        Assert.Null(PlayerAISwitcher.GetPlayer());
        Step(1.1f, hero);
        Assert.Contains("look s/Brain", Log());
        // The second look asks for the AI that is already running. Had it been started again, this
        // time would be back near 0 instead of above 1.
        Assert.InRange(hero.mAISwitcher!.fTimeSinceLastAISwitch, 1, 1.2f);
        // Stopping the AI also ends the switcher: two more seconds would be enough for another
        // look, yet nothing is noted.
        hero.StopAI();
        Log();
        Step(2, hero);
        Assert.Equal("", Log());
    }
}
