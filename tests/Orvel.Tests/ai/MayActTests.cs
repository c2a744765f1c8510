/*
 * Crosses the occasions on which an AI acts with the things that may hinder it, and expects an act
 * only where the hindrance is empty. Each case defines the Lua function Hinder, which is called by
 * the test, by the script brain or by a ustate's start script, often when an act is already under
 * way or queued. The AIs are the built-in fighter, a behaviour tree cached by the constructor and
 * a Lua class. Two more tests check who owns the steering when an act that chases its target ends.
 */
namespace Orvel.Tests;

/// <summary>
/// A character that is dead, stunned, held or without a running AI does nothing, whatever asks its AI.
/// </summary>
public class MayActTests : Fight
{
    /// <summary>
    /// Strike and Walk queue their action before they call Trip, so the hindrance arrives when the
    /// action is already waiting. OnHurtBack forces its attack through at once with ForceUpdate,
    /// inside the call that reports the hit. UstatePub.Trip is what ustate 7 calls when it starts.
    /// </summary>
    const string Brain = """
        Brain = {} Brain.__index = Brain
        function Brain.new(pl, ai) return setmetatable({mt = Brain, pl = pl, ai = ai}, Brain) end
        function Brain:Start() end
        function Brain:Strike() self.ai:PushActionAttack(200, 0) self:Trip() end
        function Brain:Walk() self.ai:PushActionMove(50, 0, 99, 'NoBounds=1') self:Trip() end
        function Brain:OnHurtBack() self.ai:PushActionAttackForce(200, 0) self.ai:ForceUpdate() end
        function Brain:Trip() Hinder(self.pl) end
        UstatePub = {Trip = function(us) Hinder(us.mPlayer) end}
        """;

    /// <summary>
    /// The main branch only waits, so the tree does nothing unless an event asks for it. Trip adds
    /// ustate 7, whose script hinders the character between two nodes of one sequence. HurtBack
    /// sets timer 5 before it attacks, which shows that the tree ran even if the attack itself is
    /// refused.
    /// </summary>
    const string Tree = """
        {"nodes": [
          {"type": "input", "params": "key=main", "nodes": [{"type": "execute_wait", "params": "sec=99"}]},
          {"type": "input", "params": "key=HurtBack", "nodes": [{"type": "sequence", "nodes": [
            {"type": "execute_set_timer", "params": "idx=5;time=9"},
            {"type": "execute_attack", "params": "act=200;force=1;interrupt_prob=0"}]}]},
          {"type": "input", "params": "key=Trip", "nodes": [{"type": "sequence", "nodes": [
            {"type": "execute_add_ustate", "params": "idx=7"},
            {"type": "execute_attack", "params": "act=200;interrupt_prob=0"}]}]},
          {"type": "input", "params": "key=Chase", "nodes": [{"type": "sequence", "nodes": [
            {"type": "execute_attack", "params": "act=210;interrupt_prob=0"},
            {"type": "execute_wait", "params": "sec=99"}]}]}]}
        """;

    readonly PlayerObj hero;
    readonly PlayerObj enemy;

    /// <summary>
    /// Ustate 7 runs the hindrance when it starts, and ustate 8 is the stun that one of the
    /// hindrances adds. Act 210 lets the character move freely at half speed while it lasts, which
    /// the chasing tests need.
    /// </summary>
    public MayActTests()
        : base(
            (
                "Ustate",
                """
                <Ustates><Ustate id="7"><ScriptCall><Start module="pub" call="Trip"/></ScriptCall></Ustate>
                <Ustate id="8"><Logic type="Stun"/></Ustate></Ustates>
                """
            ),
            (
                "105",
                """
                <AnmType><Anm id="210"><SubAct TimeRange="0,30" AnmClip="105ouch"/>
                <FreeMove TimeRange="0,30" SpeedMul="0.5"><AIHint Range="0,99"/></FreeMove></Anm></AnmType>
                """
            )
        )
    {
        Assert.True(ScriptMgr.Instance.ScriptDoString(Brain, out _));
        LocalFileUtils.CacheFileLocal("/aibt.bytes", Zip([("tree.json", Tree)]));
        hero = Hero(at: new(1.5f, 0, 0));
        enemy = Enemy();
        enemy.mTargetMgr!.SetTarget(hero);
    }

    /// <summary>Lua that keeps a character from acting. The first one does nothing.</summary>
    public static readonly string[] Hindrances =
    [
        "",
        "a:SetHP(0)",
        "a.mUstateMgr:AddUstate(8, 9, 1, 1, nil, nil)",
        "Battle.Cur:SetHoldLogicForPlayers(true, nil)",
        "a:StopAI()",
        "a:StartAI('')",
    ];

    /// <summary>An AI, and the event on which it acts. In the last two cases it acts in its own update.</summary>
    public static readonly string[] Occasions =
    [
        "fighter: hit",
        "BT/tree: hit",
        "s/Brain: hit",
        "fighter: getting up",
        "BT/tree: node",
        "s/Brain: decision",
        "s/Brain: Strike",
        "s/Brain: Walk",
    ];

    /// <summary>
    /// Pairs each of the 8 occasions with each of the 6 hindrances, which makes 48 cases.
    /// </summary>
    public static MatrixTheoryData<string, string> Cases => new(Occasions, Hindrances);

    [Theory]
    [MemberData(nameof(Cases))]
    public void An_AI_acts_only_while_nothing_keeps_its_character_from_that(string occasion, string hindrance)
    {
        ScriptMgr.Instance.ScriptDoString($"function Hinder(a) {hindrance} end", out _);
        // "BT/tree: hit", for example, gives the AI name "BT/tree" and the event "hit".
        string[] parts = occasion.Split(": ");
        enemy.StartAI(parts[0]);
        var ai = enemy.mAI!;
        switch (parts[1])
        {
            case "hit" or "getting up":
                Step(Frame, enemy);
                // Cells 55 and 56 let the fighter answer a hit with act 200, and cells 50 and 51
                // let it get up with the same act.
                ai.mParam = AIParam.Read(new(Row([.. Fighter, (50, 1), (51, 200), (55, 1), (56, 200)])));
                // The step above may already have used act 200. Without this reset a running
                // countdown could stop the act, and the case would say nothing about the
                // hindrance.
                enemy.SetCountDown(200, 0);
                enemy.SetAction(300, ActOverride.Always);
                Script("Hinder(a)", enemy);
                if (parts[1] == "hit")
                    enemy.NotifyBeHit(Hit());
                else
                    enemy.SetAction(140, ActOverride.Always);
                break;
            case "node":
                ai.CallAIEvent("Trip", null);
                break;
            case "decision":
                // The state that hinders is queued ahead of the attack, so the attack comes up
                // only after the character has been hindered.
                ai.PushActionState("Trip");
                ai.PushActionAttack(200, 0);
                engine.Step(Frame);
                break;
            // Strike or Walk becomes the function the brain runs in its own update, so the act
            // happens during the step below.
            default:
                ((PlayerAI_Lua)ai).sUpdateFunc = parts[1];
                break;
        }
        // Looked at before and after the step, since an answer to a hit can come within the call
        // itself while other AIs need an update first.
        bool acts = Acts;
        Step(0.3f, enemy);
        Assert.Equal(hindrance == "", acts || Acts);
    }

    /// <summary>
    /// Any one sign is enough: act 200, timer 5 from the tree's HurtBack branch, or a walk away
    /// from the start.
    /// </summary>
    bool Acts => enemy.GetAction() == 200 || enemy.GetCountDown(5) > 0 || enemy.GetPos().X > 0.1f;

    [Theory]
    [InlineData("BT/tree")]
    [InlineData("s/Brain")]
    public void An_act_that_chases_the_target_steers_no_longer_than_it_lasts(string ai)
    {
        // At 20 units the target stays out of reach, so the chase cannot end by arriving.
        hero.SetPos(new(20, 0, 0));
        enemy.StartAI(ai);
        if (ai == "BT/tree")
            enemy.mAI!.CallAIEvent("Chase", null);
        else
            enemy.mAI!.PushActionAttack(210, 0);
        Step(0.5f, enemy);
        float chased = enemy.GetPos().X;
        Assert.True(chased > 0.5f);
        Step(0.5f, enemy);
        // Some movement is allowed for the rest of the act. After that the character must stand in
        // action 100 with its outer steering back at 0.
        Assert.InRange(enemy.GetPos().X, chased, chased + 0.3f);
        Assert.Equal((100, 0f), (enemy.GetAction(), enemy.mInput!.mfDirXOuter));
    }

    [Fact]
    public void Steering_that_follows_on_a_stopped_AI_outlasts_the_act_of_that_AI()
    {
        hero.SetPos(new(20, 0, 0));
        enemy.StartAI("BT/tree");
        enemy.mAI!.CallAIEvent("Chase", null);
        Step(0.5f, enemy);
        enemy.StopAI();
        // Steers after the AI has stopped but possibly before its act is over. The end of that act
        // must not clear a direction that somebody else has set since.
        enemy.mInput!.SteerTo(-Vector2.UnitX);
        Step(1, enemy);
        Assert.Equal((110, -1f), (enemy.GetAction(), enemy.mInput.mfDirXOuter));
    }

    PlayerHitResult Hit() =>
        new()
        {
            plAttacker = hero,
            plTarget = enemy,
            eBeHitType = (int)eBattlePlayerBeHitType.normalhit,
            nDestStateParam = 300,
        };
}
