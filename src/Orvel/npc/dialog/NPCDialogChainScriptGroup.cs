/*
 * Keeps a dialog's lines in table order; an index outside them gives null, which ends a run.
 */
namespace Orvel;

/// <summary>The lines of one story dialog.</summary>
public sealed class NPCDialogChainScriptGroup
{
    public int idx;
    public readonly List<NPCDialogChainScriptLine> lstNode = [];

    public int Count => lstNode.Count;

    public NPCDialogChainScriptLine? At(int i) => (uint)i < (uint)lstNode.Count ? lstNode[i] : null;
}
