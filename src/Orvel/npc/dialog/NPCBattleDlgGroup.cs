namespace Orvel;

/// <summary>Lines of which at most one is picked at random.</summary>
public sealed class NPCBattleDlgGroup
{
    public int idx;
    public readonly List<NPCBattleDlgNode> lstNode = [];
}
