using System.Text;
using static Orvel.Packing.Sources;

namespace Orvel.Packing;

/// <summary>Reports behaviour trees with which an enemy would only stand there.</summary>
sealed class Trees(Sources sources, Problems problems)
{
    const string Npcs = "table/RoleNPC";

    /// <summary>The parameter of a node that names an act.</summary>
    const string Act = "act";

    readonly Dictionary<string, List<AIBTTreeNodeSerialized>> trees = [];

    public void Run()
    {
        foreach (string file in sources.Files("aibt", "*.json"))
            problems.While(file, () => trees[file] = Read(file));
        foreach (var (file, nodes) in trees)
        {
            Weights(file, nodes);
            Parameters(file, nodes);
        }
        foreach (Row npc in sources.Table(Npcs))
            Acts(npc, npc["ai"]);
        foreach (Row placed in sources.Table("table/SceneNPC"))
            if (sources.Find(Npcs, "idx", placed["npcidx"]) is { } npc)
                Acts(npc, placed["ai"]);
    }

    List<AIBTTreeNodeSerialized> Read(string file)
    {
        string text = Encoding.UTF8.GetString(sources.Json(file));
        return AIBTreeGraphDataAsset.Read(Path.GetFileNameWithoutExtension(file), text).lstTreeNode;
    }

    void Weights(string file, List<AIBTTreeNodeSerialized> nodes)
    {
        foreach (var (index, node) in nodes.Index())
            if (AIBTreeNodeUtils.IsRandomizeParent(node.eType))
                problems.Need(
                    nodes.Any(child => child.parent_order == index && child.fWeight > 0),
                    file,
                    $"no child of the {node.eType} in the input {InputOf(nodes, index)} has a weight, so none is done"
                );
    }

    /// <summary>
    /// Reports parameters that a node does not read: it reads only those for which its kind has defaults.
    /// </summary>
    void Parameters(string file, List<AIBTTreeNodeSerialized> nodes)
    {
        foreach (var node in nodes)
        foreach (string name in NamesIn(new(node.sParams)).Except(NamesIn(DefaultsOf(node))))
            problems.Add(file, $"{node.eType} has no parameter {name}");

        static IEnumerable<string> NamesIn(FunctionParamSet parameters) =>
            parameters.lstParam.Select(parameter => parameter.name);
    }

    /// <summary>The key of the input that a node lies below.</summary>
    static string InputOf(List<AIBTTreeNodeSerialized> nodes, int index)
    {
        while (index > 0 && nodes[index].eType != eAIBTreeNodeType.input)
            index = nodes[index].parent_order;
        return ParametersOf(nodes[index]).GetS("key");
    }

    /// <summary>Reports acts that a tree plays, but its NPC does not have.</summary>
    void Acts(Row npc, string ai)
    {
        string file = Links.TreeOf(ai);
        if (!trees.TryGetValue(file, out var nodes))
            return;

        string[] groups = [npc["actid"], npc["weaponactid"], Rules.CommonGroup];
        var acts = groups
            .Where(group => sources.Has($"act/{group}.xml"))
            .SelectMany(group => sources.Acts(group).Elements("Anm"))
            .Select(act => (string?)act.Attribute("id"))
            .ToHashSet();
        foreach (string act in nodes.Select(node => ParametersOf(node).GetS(Act)).Where(act => act != "").Distinct())
            problems.Need(acts.Contains(act), file, $"NPC {npc["idx"]} has no act {act} in act/{npc["actid"]}.xml");
    }

    /// <summary>A node's parameters, with the defaults of its kind for those that it does not set.</summary>
    static FunctionParamSet ParametersOf(AIBTTreeNodeSerialized node)
    {
        FunctionParamSet all = DefaultsOf(node);
        all.Parse(node.sParams);
        return all;
    }

    static FunctionParamSet DefaultsOf(AIBTTreeNodeSerialized node) =>
        new(AIBTreeNode.NewNodeByType(node.eType)?.GetDefaultParams());
}
