using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>Behaviour trees and the AI that runs them.</summary>
public class TreeTests : Fight
{
    readonly PlayerObj hero;
    readonly PlayerObj enemy;

    public TreeTests()
    {
        hero = Hero(at: new(8, 0, 0));
        enemy = Enemy();
        enemy.mTargetMgr!.SetTarget(hero);
    }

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

    /// <summary>Written to the bundle of trees, and run by the enemy.</summary>
    PlayerAI_BTree Run(params (string Name, string Nodes)[] trees)
    {
        LocalFileUtils.CacheFileLocal(
            "/aibt.bytes",
            Zip([.. trees.Select(tree => ($"{tree.Name}.json", $$"""{"nodes":[{"type":0},{{tree.Nodes}}]}"""))])
        );
        enemy.StartAI("BT/" + trees[0].Name);
        return Assert.IsType<PlayerAI_BTree>(enemy.mAI);
    }

    static string N(int type, int parent, string parameters = "") =>
        $$"""{"type":{{type}},"parent":{{parent}},"params":"{{parameters}}"}""";

    /// <summary>What the root comes to after each of so many steps.</summary>
    string States(AIBTreeGraph graph, int steps, int node = 2)
    {
        graph.Init_RunTime(enemy.Node.Add<PlayerAI_Extern>());
        graph.TriggerInput("main", true);
        var states = new List<eAIBTreeNodeState> { graph.FindNodeByAutoID(node)!.eState };
        for (int i = 0; i < steps; i++)
        {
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
    const eAIBTreeNodeType Timer = eAIBTreeNodeType.condition_checktimer;
    const string No = "isok=0";

    [Fact]
    public void A_select_moves_on_by_one_child_a_step_and_a_sequence_rolls()
    {
        Assert.Equal(
            "execute execute execute succ",
            States(Graph(Node(Input, 0), Node(Select, 1), Node(Timer, 2, No), Node(Timer, 2, No), Node(Timer, 2)), 3)
        );
        Assert.Equal(
            "succ",
            States(Graph(Node(Input, 0), Node(Sequence, 1), Node(Timer, 2), Node(Timer, 2), Node(Timer, 2)), 0)
        );
        Assert.Equal("fail", States(Graph(Node(Input, 0), Node(Sequence, 1), Node(Timer, 2), Node(Timer, 2, No)), 0));
        Assert.Equal(
            "succ fail fail",
            string.Join(
                ' ',
                States(Graph(Node(Input, 0), Node(Sequence, 1)), 0),
                States(Graph(Node(Input, 0), Node(Select, 1)), 0),
                States(Graph(Node(Input, 0), Node(Random, 1), Node(Timer, 2)), 0)
            )
        );
    }

    [Fact]
    public void A_random_select_tries_the_others_when_one_fails_and_decorators_turn_results_round()
    {
        Assert.Equal(
            "execute execute fail",
            States(Graph(Node(Input, 0), Node(Random, 1), Node(Timer, 2, No, 1), Node(Timer, 2, No, 2)), 2)
        );
        Assert.Equal(
            "fail",
            States(Graph(Node(Input, 0), Node(eAIBTreeNodeType.decorator_invert, 1), Node(Timer, 2)), 0)
        );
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
        Assert.Equal(
            ["", "key=main", "", "sec=3;more=1", "idx=201;isok=1"],
            after.lstTreeNode.Select(node => node.sParams)
        );
        Assert.Equal("执行/等待:sec=3;more=1::", after.GetSearchableLines()[3].Value.GetSearchableContent());

        graph.RemoveNode(graph.FindNodeByAutoID(2)!);
        Assert.Null(graph.FindNodeByAutoID(3));
    }

    [Fact]
    public void The_trees_of_the_sample_game_can_be_read()
    {
        string[] files = Directory.GetFiles(
            Path.Combine(AppContext.BaseDirectory, "../../../../../content/aibt"),
            "*.json"
        );
        Assert.NotEmpty(files);
        foreach (string file in files)
        {
            var asset = AIBTreeGraphDataAsset.Read(File.ReadAllText(file));
            var graph = new AIBTreeGraph();
            graph.ReadFromGraphData(asset);
            graph.Init_RunTime(enemy.Node.Add<PlayerAI_Extern>());
            Assert.NotNull(graph.mRootNode!.FindInputNodeByName("main"));
            Assert.NotNull(graph.FindNodeByAutoID(asset.lstTreeNode.Count - 1));
        }
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void A_record_without_a_node_is_passed_over_and_one_without_a_parent_ends_the_reading()
    {
        var graph = Graph(
            Node(Input, -1),
            Node(eAIBTreeNodeType.execute_script, 1),
            Node(Input, 0, "key=b"),
            Node(Wait, 2),
            Node(Input, 0, "key=c")
        );
        Assert.Equal(2, graph.mRootNode!.lstChild.Count);
        Assert.Equal(
            ["error reading: test", "AIBTreeGraphData test have no 2"],
            log.Errors.Select(line => line[line.IndexOfAny(['e', 'A'])..])
        );
    }

    [Fact]
    public void It_goes_to_its_target_strikes_and_begins_anew()
    {
        Run(
            (
                "a",
                string.Join(
                    ',',
                    N(1, 0),
                    N(3, 1),
                    N(105, 2, "radius=1.5;timeout=9"),
                    N(104, 2, "act=200;interrupt_prob=0"),
                    N(102, 2, "sec=0.4")
                )
            )
        );
        Step(1, enemy);
        Assert.InRange(enemy.GetPos().X, 2, 6.4f);
        int blows = 0;
        for (int i = 0, last = 0; i < 200; i++, last = enemy.GetAction())
        {
            Step(Frame, enemy);
            if (enemy.GetAction() == 200 && last != 200)
                blows++;
        }
        Assert.Equal(8, enemy.GetPos().X, 2.5f);
        Assert.InRange(blows, 2, 4);
    }

    [Fact]
    public void Hits_and_events_enter_by_their_inputs()
    {
        var ai = Run(
            (
                "a",
                string.Join(
                    ',',
                    N(1, 0),
                    N(102, 1, "sec=99"),
                    N(1, 0, "key=HurtBack"),
                    N(3, 3),
                    N(121, 4, "input=HurtBack;cd=2"),
                    N(102, 4, "sec=0.3"),
                    N(1, 0, "key=b"),
                    N(102, 7, "sec=99")
                )
            )
        );
        eAIBTreeNodeState Of(string input) => ai.mGraph!.mRootNode!.FindInputNodeByName(input)!.eState;
        var hit = new PlayerHitResult { eBeHitType = 1, nDestStateParam = 301 };
        ai.OnBeHit(hit);
        Assert.Equal(eAIBTreeNodeState.none, Of("HurtBack")); // not before its first step
        Step(0.3f, enemy);
        ai.OnBeHit(hit);
        Assert.Equal((eAIBTreeNodeState.execute, eAIBTreeNodeState.none), (Of("HurtBack"), Of("main")));
        Step(0.7f, enemy);
        Assert.Equal(eAIBTreeNodeState.execute, Of("main"));
        ai.OnBeHit(hit);
        Assert.Equal(eAIBTreeNodeState.execute, Of("main")); // still cooling down
        ai.CallAIEvent("b", null);
        Step(0.3f, enemy);
        Assert.Equal(eAIBTreeNodeState.execute, Of("b"));
    }

    [Fact]
    public void A_tree_that_calls_another_AI_does_nothing_more()
    {
        var first = Run(
            ("a", string.Join(',', N(1, 0), N(3, 1), N(110, 2, "ai=BT/b"), N(108, 2, "idx=5;time=9"))),
            ("b", string.Join(',', N(1, 0), N(102, 1, "sec=9")))
        );
        Step(0.5f, enemy);
        Assert.Equal(("BT/b", 0f, true), (enemy.GetAIName(), enemy.GetCountDown(5), first.mGraph == null));
        Assert.Equal(eAIBTreeNodeState.execute, ((PlayerAI_BTree)enemy.mAI!).mGraph!.mRootNode!.eState);
        enemy.StartAI("BT/none");
        Assert.False(enemy.mAI!.bAIInitOK);
    }

    [Fact]
    public void A_running_tree_allocates_nothing()
    {
        Run(
            (
                "a",
                string.Join(
                    ',',
                    N(1, 0),
                    N(3, 1),
                    N(202, 2, "value=hpr;op=leq;compare=1"),
                    N(107, 2, "timeout=0.5;radius=9"),
                    N(105, 2, "avoidoffset=0.5;timeout=0.5"),
                    N(104, 2, "act=200;interrupt_prob=0")
                )
            )
        );
        Step(5, enemy);
        Assert.Equal(0, Steady.Bytes(() => Step(2, enemy)));
    }
}
