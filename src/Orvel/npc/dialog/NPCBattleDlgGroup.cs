namespace Orvel;

/// <summary>Lines of which one is drawn.</summary>
public sealed class NPCBattleDlgGroup
{
    public int idx;
    public readonly List<NPCBattleDlgNode> lstNode = [];
}
