/*
 * Checks behaviour trees in two ways. The graph tests build a flat list of records with Node, turn
 * it into a tree with Graph, and read off with States how one node fares from step to step. The
 * fight tests write trees as JSON with N and On; Run puts them into the bundle and starts the
 * enemy's AI, which Step then moves along. Both ways share the hero and the enemy that the
 * constructor sets up for each case. Tests of faulty trees also read the log.
 */
using Orvel.Packing;
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>Behaviour trees and the AI that runs them.</summary>
public class TreeTests : Fight
{
    readonly PlayerObj hero;
    readonly PlayerObj enemy;

    public TreeTests()
        : base(("Ustate", """<Ustates><Ustate id="7"/></Ustates>"""))
    {
        // The distance of 8 matters below: the range of 7 to 9 for targetdist holds because of it,
        // and the walk to the target ends near x = 8.
        hero = Hero(at: new(8, 0, 0));
        enemy = Enemy();
        // Walks to the target and the value targetdist depend on this, so it is set before a tree
        // starts.
        enemy.mTargetMgr!.SetTarget(hero);
    }

    /// <summary>
    /// The parent is given by its place in the list of records, where 0 is the root that Asset puts
    /// first. A record has to come after its parent.
    /// </summary>
    static AIBTTreeNodeSerialized Node(eAIBTreeNodeType type, int parent, string parameters = "", float weight = 0) =>
        new()
        {
            eType = type,
            parent_order = parent,
            sParams = parameters,
            fWeight = weight,
            sComment = "",
        };

    static AIBTreeGraphDataAsset Asset(params AIBTTreeNodeSerialized[] nodes)
    {
        var asset = new AIBTreeGraphDataAsset { sName = "test" };
        // The root has no parent, hence -1, and takes place 0. The records passed in therefore
        // count from 1: in Graph(Node(Input, 0), Node(Select, 1)) the input is 1 and the select is
        // 2, which is also the id that FindNodeByAutoID takes.
        asset.lstTreeNode.Add(Node(eAIBTreeNodeType.virtual_root, -1));
        asset.lstTreeNode.AddRange(nodes);
        return asset;
    }

    static AIBTreeGraph Graph(params AIBTTreeNodeSerialized[] nodes)
    {
        var graph = new AIBTreeGraph();
        graph.ReadFromGraphData(Asset(nodes));
        return graph;
    }

    /// <summary>Writes these trees into their bundle, and has the enemy run the first one.</summary>
    PlayerAI_BTree Run(params (string Name, string Nodes)[] trees)
    {
        // Each tree becomes one entry of the zip: the name "a" is stored as a.json and started as
        // BT/a. The bundle has to be written first, because StartAI looks the tree up by that
        // name.
        LocalFileUtils.CacheFileLocal(
            "/aibt.bytes",
            Zip([.. trees.Select(tree => ($"{tree.Name}.json", $$"""{"nodes":[{{tree.Nodes}}]}"""))])
        );
        enemy.StartAI("BT/" + trees[0].Name);
        return Assert.IsType<PlayerAI_BTree>(enemy.mAI);
    }

    /// <summary>
    /// Doubled braces are filled in, single ones stay as JSON. The texts go in unescaped, so a
    /// quotation mark in a parameter would break the tree, and a child can be any JSON value, such
    /// as the bare 7 in the test of unknown types.
    /// </summary>
    static string N(string type, string parameters = "", params string[] below) =>
        $$"""{"type":"{{type}}","params":"{{parameters}}","nodes":[{{string.Join(',', below)}}]}""";

    /// <summary>An input node that runs these steps one after the other.</summary>
    static string On(string key, params string[] steps) => N("input", "key=" + key, N("sequence", "", steps));

    /// <summary>
    /// Outlasts each test that uses it, so an input that gets here stays in execute until something
    /// else takes over.
    /// </summary>
    static readonly string Rest = N("execute_wait", "sec=99");

    /// <summary>The states of a node: at the start, and after each of this many steps.</summary>
    string States(AIBTreeGraph graph, int steps, int node = 2)
    {
        var ai = enemy.Node.Add<PlayerAI_Extern>();
        ai.StartAI();
        graph.Init_RunTime(ai);
        // The trigger runs the branch at once, before any DoUpdate. A sequence of conditions is
        // finished by now, which is why cases with 0 steps already have a result.
        graph.TriggerInput("main", true);
        var states = new List<eAIBTreeNodeState> { graph.FindNodeByAutoID(node)!.eState };
        for (int i = 0; i < steps; i++)
        {
            // A step is 0.2 seconds, so a wait of 0.1 is over after the first one.
            graph.mRootNode!.DoUpdate(0.2f);
            states.Add(graph.FindNodeByAutoID(node)!.eState);
        }
        return string.Join(' ', states);
    }

    const eAIBTreeNodeType Select = eAIBTreeNodeType.select;
    const eAIBTreeNodeType Sequence = eAIBTreeNodeType.sequence;
    const eAIBTreeNodeType Random = eAIBTreeNodeType.random_select;
    const eAIBTreeNodeType Input = eAIBTreeNodeType.input;
    const eAIBTreeNodeType Wait = eAIBTreeNodeType.execute_wait;
    /// <summary>
    /// Without parameters it is read as idx=201;isok=1. No test here sets timer 201, and the
    /// condition then holds, so a plain Timer is a child that succeeds at once.
    /// </summary>
    const eAIBTreeNodeType Timer = eAIBTreeNodeType.condition_checktimer;
    /// <summary>
    /// Turns the condition of a Timer round, which makes it a child that fails at once.
    /// </summary>
    const string No = "isok=0";

    [Fact]
    public void A_select_tries_one_child_a_step_and_a_sequence_runs_all_in_one()
    {
        // The select is in execute after the trigger and after each of the two failing children;
        // the third step reaches the child that succeeds.
        Assert.Equal(
            "execute execute execute succ",
            States(Graph(Node(Input, 0), Node(Select, 1), Node(Timer, 2, No), Node(Timer, 2, No), Node(Timer, 2)), 3)
        );
        Assert.Equal(
            "succ",
            States(Graph(Node(Input, 0), Node(Sequence, 1), Node(Timer, 2), Node(Timer, 2), Node(Timer, 2)), 0)
        );
        // The failing child gives the sequence its result, still within the trigger.
        Assert.Equal("fail", States(Graph(Node(Input, 0), Node(Sequence, 1), Node(Timer, 2), Node(Timer, 2, No)), 0));
    }

    /// <summary>
    /// A random select cannot draw a child of weight 0, so with a lone unweighted Timer it fails
    /// like a select that has no children, although that Timer would succeed.
    /// </summary>
    [Fact]
    public void Without_a_child_to_run_a_sequence_succeeds_and_a_select_fails()
    {
        Assert.Equal("succ", States(Graph(Node(Input, 0), Node(Sequence, 1)), 0));
        Assert.Equal("fail", States(Graph(Node(Input, 0), Node(Select, 1)), 0));
        Assert.Equal("fail", States(Graph(Node(Input, 0), Node(Random, 1), Node(Timer, 2)), 0)); // no weight given
    }

    /// <summary>
    /// Both children fail, so the states are the same whichever is drawn first: one step for each
    /// child, then fail. The weights of 1 and 2 only make both of them eligible.
    /// </summary>
    [Fact]
    public void A_random_select_tries_the_other_children_when_one_fails() =>
        Assert.Equal(
            "execute execute fail",
            States(Graph(Node(Input, 0), Node(Random, 1), Node(Timer, 2, No, 1), Node(Timer, 2, No, 2)), 2)
        );

    [Fact]
    public void Decorators_change_the_result_of_their_child()
    {
        Assert.Equal(
            "fail",
            States(Graph(Node(Input, 0), Node(eAIBTreeNodeType.decorator_invert, 1), Node(Timer, 2)), 0)
        );
        // While the child is still waiting, the decorator is in execute as well; it has a result
        // only once the child is done.
        Assert.Equal(
            "execute succ",
            States(Graph(Node(Input, 0), Node(eAIBTreeNodeType.decorator_succ, 1), Node(Wait, 2, "sec=0.1")), 1)
        );
        Assert.Equal("succ fail", States(Graph(Node(Input, 0), Node(eAIBTreeNodeType.decorator_invert, 1)), 1));
    }

    [Fact]
    public void A_tree_keeps_its_stored_form()
    {
        var before = Asset(Node(Input, 0), Node(Select, 1), Node(Wait, 2, "sec=3;more=1", 0.5f), Node(Timer, 2));
        var graph = new AIBTreeGraph();
        graph.ReadFromGraphData(before);
        var after = new AIBTreeGraphDataAsset();
        graph.SaveToGraphData(after);
        Assert.Equal(
            before.lstTreeNode.Select(node => (node.eType, node.parent_order, node.fWeight)),
            after.lstTreeNode.Select(node => (node.eType, node.parent_order, node.fWeight))
        );
        // Text that was given comes back word for word. Empty text comes back as the defaults that
        // the node was read with: key=main for an input and idx=201;isok=1 for a timer.
        Assert.Equal(
            ["", "key=main", "", "sec=3;more=1", "idx=201;isok=1"],
            after.lstTreeNode.Select(node => node.sParams)
        );
        // The root is entry 0, so entry 3 is the wait.
        Assert.Equal("执行/等待:sec=3;more=1::", after.GetSearchableLines()[3].Value.GetSearchableContent());
    }

    [Fact]
    public void A_removed_node_takes_its_children_with_it()
    {
        var graph = Graph(Node(Input, 0), Node(Select, 1), Node(Wait, 2));
        Assert.NotNull(graph.FindNodeByAutoID(3));
        graph.RemoveNode(graph.FindNodeByAutoID(2)!);
        Assert.Null(graph.FindNodeByAutoID(3));
    }

    [Fact]
    public void The_trees_of_the_sample_game_can_be_read()
    {
        string[] files = Places.Files(Path.Combine(AppContext.BaseDirectory, "../../../../../content/aibt"), "*.json");
        Assert.NotEmpty(files);
        foreach (string file in files)
        {
            var asset = AIBTreeGraphDataAsset.Read(file, File.ReadAllText(file));
            var graph = new AIBTreeGraph();
            graph.ReadFromGraphData(asset);
            graph.Init_RunTime(enemy.Node.Add<PlayerAI_Extern>());
            Assert.NotNull(graph.mRootNode!.FindInputNodeByName("main"));
            // Ids follow the places in the list, so finding the last one shows that the reading
            // got to the end of the file.
            Assert.NotNull(graph.FindNodeByAutoID(asset.lstTreeNode.Count - 1));
        }
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void A_record_without_a_node_is_skipped_and_one_without_a_parent_ends_the_reading()
    {
        // With the root at 0, the execute_script record is at 2 and gets no node. The wait at 4
        // names 2 as its parent, so the reading stops there and input c at 5 is not reached. Two
        // of the three inputs remain below the root.
        var graph = Graph(
            Node(Input, -1),
            Node(eAIBTreeNodeType.execute_script, 1),
            Node(Input, 0, "key=b"),
            Node(Wait, 2),
            Node(Input, 0, "key=c")
        );
        Assert.Equal(2, graph.mRootNode!.lstChild.Count);
        // Cuts off whatever stands before the first "e" or "A" of a line, so that only the message
        // is compared.
        Assert.Equal(
            ["error reading: test", "AIBTreeGraphData test have no 2"],
            log.Errors.Select(line => line[line.IndexOfAny(['e', 'A'])..])
        );
    }

    [Fact]
    public void A_tree_has_an_enemy_go_to_its_target_and_strike_and_begins_anew()
    {
        Run(
            (
                "a",
                On(
                    "main",
                    N("execute_movetotarget", "radius=1.5;timeout=9"),
                    N("execute_attack", "act=200;interrupt_prob=0"),
                    N("execute_wait", "sec=0.4")
                )
            )
        );
        Step(1, enemy);
        // A radius of 1.5 around x = 8 begins at 6.5. Below 6.4 the enemy is still on its way, and
        // above 2 it has clearly set out.
        Assert.InRange(enemy.GetPos().X, 2, 6.4f);
        int blows = 0;
        for (int i = 0, last = 0; i < 200; i++, last = enemy.GetAction())
        {
            Step(Frame, enemy);
            // Counts a blow in the frame where act 200 begins, not for as long as it lasts. One
            // run of the tree has a single attack, so two blows or more prove that the tree began
            // anew.
            if (enemy.GetAction() == 200 && last != 200)
                blows++;
        }
        Assert.Equal(8, enemy.GetPos().X, 2.5f);
        Assert.InRange(blows, 2, 4);
    }

    [Fact]
    public void Hits_and_events_start_the_inputs_that_are_named_after_them()
    {
        // The wait is over within the 0.7 seconds stepped after the first hit, while the cooldown
        // of 2 seconds is still on when the next hit comes.
        string hurt = On(
            "HurtBack",
            N("execute_inputnode_cooldown", "input=HurtBack;cd=2"),
            N("execute_wait", "sec=0.3")
        );
        var ai = Run(("a", $"{On("main", Rest)},{hurt},{On("b", Rest)}"));
        eAIBTreeNodeState Of(string input) => ai.mGraph!.mRootNode!.FindInputNodeByName(input)!.eState;
        var hit = new PlayerHitResult { eBeHitType = 1, nDestStateParam = 301 };
        ai.OnBeHit(hit);
        Assert.Equal(eAIBTreeNodeState.none, Of("HurtBack")); // a tree ignores hits until its first step
        Step(0.3f, enemy);
        ai.OnBeHit(hit);
        // The hit changes the input straight away, without a further step. Once its sequence is
        // done, the tree falls back to main.
        Assert.Equal((eAIBTreeNodeState.execute, eAIBTreeNodeState.none), (Of("HurtBack"), Of("main")));
        Step(0.7f, enemy);
        Assert.Equal(eAIBTreeNodeState.execute, Of("main"));
        ai.OnBeHit(hit);
        Assert.Equal(eAIBTreeNodeState.execute, Of("main")); // still cooling down
        ai.CallAIEvent("b", null);
        Step(0.3f, enemy);
        Assert.Equal(eAIBTreeNodeState.execute, Of("b"));
    }

    /// <summary>
    /// The timeout of 9 seconds is longer than the whole test, so only the hit can end the walk. It
    /// has to take back both the direction input and the act that the walk has set; the second case
    /// sets act 111.
    /// </summary>
    [Theory]
    [InlineData("execute_movetotarget", "radius=1;timeout=9")]
    [InlineData("execute_randommove", "radius=99;radius_avoid=99;timeout=9;act=111")]
    public void A_hit_ends_the_walk_that_it_interrupts(string walk, string parameters)
    {
        string main = N("input", "key=main", N("decorator_succ", "", N(walk, parameters)));
        PlayerAI_BTree ai = Run(("a", $"{main},{On("HurtBack", Rest)}"));
        // The input of the hit rests for 99 seconds, so main returns only through the event at the
        // end of a round. The second round shows that a walk started in this way can be cut short
        // just like the first.
        for (int hit = 0; hit < 2; hit++)
        {
            Step(0.5f, enemy);
            Assert.True(enemy.mInput!.HaveDirInput());
            ai.OnBeHit(new() { eBeHitType = 1, nDestStateParam = 301 });
            Step(0.5f, enemy);
            Assert.False(enemy.mInput.HaveDirInput());
            Assert.Equal(PlayerDef.DEFAULT_MOVE_ACT, enemy.mStateMgr!.nDefaultMoveParam);
            ai.CallAIEvent("main", null);
        }
    }

    [Fact]
    public void The_act_of_a_random_walk_ends_with_it()
    {
        string walk = N("decorator_succ", "", N("execute_randommove", "timeout=0.5;act=111"));
        PlayerAI_BTree ai = Run(("a", On("main", walk, Rest)));
        // The walk is ended first by a restart after 0.3 of its 0.5 seconds, then by its own
        // timeout. After the timeout the tree rests, so no new walk sets act 111 again before the
        // check.
        foreach (Action end in new[] { ai.StartAI, () => Step(1, enemy) })
        {
            Step(0.3f, enemy);
            Assert.Equal(111, enemy.mStateMgr!.nDefaultMoveParam);
            end();
            Assert.Equal(PlayerDef.DEFAULT_MOVE_ACT, enemy.mStateMgr.nDefaultMoveParam);
        }
    }

    [Fact]
    public void A_tree_that_calls_another_AI_does_nothing_more()
    {
        // The timer stands behind the change of AI in the same sequence. A countdown of 0 for
        // timer 5 shows that the sequence did not go on, and the first AI has let go of its graph.
        var first = Run(
            ("a", On("main", N("execute_change_ai", "ai=BT/b"), N("execute_set_timer", "idx=5;time=9"))),
            ("b", On("main", Rest))
        );
        Step(0.5f, enemy);
        Assert.Equal("BT/b", enemy.GetAIName());
        Assert.Equal(0, enemy.GetCountDown(5));
        Assert.Null(first.mGraph);
        Assert.Equal(eAIBTreeNodeState.execute, ((PlayerAI_BTree)enemy.mAI!).mGraph!.mRootNode!.eState);
    }

    [Fact]
    public void An_AI_whose_tree_does_not_exist_does_not_start()
    {
        Run(("a", On("main", Rest)));
        // The enemy still gets an AI object for the unknown name, so callers have to look at
        // bAIInitOK and not only at whether mAI is null.
        enemy.StartAI("BT/none");
        Assert.False(enemy.mAI!.bAIInitOK);
    }

    /// <summary>
    /// The sequence stops at a condition that fails, so the jump and its message come about only if
    /// the condition holds. The target is 8 away, inside 7 to 9, and exclude=1 turns that round. An
    /// unknown value such as "mood" does not hold even with exclude=1. Ustate 7 is given just
    /// before the condition, 8 is not.
    /// </summary>
    [Theory]
    [InlineData("condition_checkplayervalue_range", "value=targetdist;range1=7;range2=9", true)]
    [InlineData("condition_checkplayervalue_range", "value=targetdist;range1=7;range2=9;exclude=1", false)]
    [InlineData("condition_checkplayervalue_range", "value=hp;range1=100;range2=far", true)] // no number: 100 is used
    [InlineData("condition_checkplayervalue_range", "value=mood;exclude=1;range1=5", false)]
    [InlineData("condition_checkustate", "idx=7", true)]
    [InlineData("condition_checkustate", "idx=7;exist=0", false)]
    [InlineData("condition_checkustate", "idx=8;exist=0", true)]
    public void A_condition_decides_whether_a_tree_jumps_to_another_input(string type, string parameters, bool holds)
    {
        string main = On(
            "main",
            N("execute_add_ustate", "idx=7"),
            N(type, parameters),
            N("execute_jumpnode", "dest=b")
        );
        var ai = Run(("a", $"{main},{On("b", N("execute_setmsg", "msg=jumped"), Rest)}"));
        Step(0.5f, enemy);
        Assert.Equal(holds ? "jumped" : "", ai.mAIOutput);
    }

    [Fact]
    public void A_node_of_an_unknown_type_is_logged_and_only_its_branch_is_missing()
    {
        // The child of the unknown node would hold the sequence for 99 seconds if it ran. The
        // message shows that this branch and the bare 7 are both passed over.
        var ai = Run(("a", On("main", N("execute_dance", "", Rest), "7", N("execute_setmsg", "msg=went on"))));
        Step(0.1f, enemy);
        Assert.Equal("went on", ai.mAIOutput);
        Assert.Contains(log.Errors, line => line.Contains("tree a") && line.Contains("\"execute_dance\""));
    }

    /// <summary>
    /// The tree is started twice, yet one line is expected: the same complaint is not repeated. No
    /// step is taken, so it has to come up while the tree is being started. The weight 1e39 is a
    /// valid number but beyond the range of a float. The last case leaves out value and op, which
    /// is allowed and logs nothing.
    /// </summary>
    [Theory]
    [InlineData("""{"type":"execute_wait","weight":"2"}""", "weight")]
    [InlineData("""{"type":"execute_wait","weight":1e39}""", "weight")]
    [InlineData("""{"type":"execute_wait","params":null}""", "params")]
    [InlineData("""{"type":"execute_wait","nodes":null}""", "nodes")]
    [InlineData("""{"type":"condition_checkplayervalue","params":"value=hpr;op=less;compare=1"}""", "less")]
    [InlineData("""{"type":"condition_checkplayervalue","params":"compare=1"}""", null)]
    public void A_value_that_cannot_be_read_is_logged_with_its_tree_and_node(string node, string? named)
    {
        Run(("a", N("input", "key=main", node)));
        Run(("a", N("input", "key=main", node)));
        if (named == null)
            Assert.Empty(log.Errors);
        else
        {
            string line = Assert.Single(log.Errors);
            Assert.All(["tree a", "node 2", named], part => Assert.Contains(part, line));
        }
    }

    [Fact]
    public void An_enemy_can_follow_the_hero_whom_the_player_steers()
    {
        // The enemy's target is still the hero at x = 8. Ending up near z = 6.5, about 3 short of
        // this second hero at z = 9, shows that it follows the steered hero and not its target.
        fight.mBattleUserSelf.SetCurPlayer(Hero(2, new(0, 0, 9)));
        Run(("a", On("main", N("execute_followself", "radius=3;timeout=9"))));
        Step(4, enemy);
        Assert.InRange(Vector2.Distance(new(0, 6.5f), enemy.GroundPos()), 0, 0.7f);
    }

    /// <summary>
    /// The walk times out after 0.1 seconds and so counts as stuck. The square of 1e30 is too large
    /// for a float and becomes infinity; such a distance must still be treated as far away.
    /// </summary>
    [Theory]
    [InlineData(8, false)] // in the section next to the focused one
    [InlineData(16, true)]
    [InlineData(1e30f, true)]
    public void A_stuck_enemy_steps_aside_or_if_it_is_far_away_appears_near_the_hero(float x, bool turnsUp)
    {
        Sections(4, 3);
        hero.SetPos(default);
        enemy.SetPos(new(x, 0, 0));
        fight.mBattleUserSelf.SetCurPlayer(hero);
        var ai = Run(("a", On("main", N("execute_movetotarget", "radius=1;timeout=0.1"))));
        Step(Frame, enemy);
        if (turnsUp)
            Assert.InRange(enemy.GetPos().X, 3, 4); // as far from the hero as the focused section goes
        else
        {
            // Both stand at z = 0, so a distance of 1 to 3 along z can only come from the step
            // aside.
            Step(0.5f, enemy);
            Assert.False(ai.mActionQueue.IsEmpty());
            Assert.InRange(MathF.Abs(enemy.GetPos().Z), 1, 3);
        }
    }

    [Fact]
    public void A_running_tree_allocates_nothing()
    {
        Run(
            (
                "a",
                On(
                    "main",
                    N("condition_checkplayervalue", "value=hpr;op=leq;compare=1"),
                    N("execute_randommove", "timeout=0.5;radius=9"),
                    N("execute_movetotarget", "avoidoffset=0.5;timeout=0.5"),
                    N("execute_attack", "act=200;interrupt_prob=0")
                )
            )
        );
        // These five seconds are not measured, so whatever is built once when the tree starts does
        // not count.
        Step(5, enemy);
        Assert.Equal(0, Steady.Bytes(() => Step(2, enemy)));
    }
}
