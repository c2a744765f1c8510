namespace Orvel;

/// <summary>The lines of one story dialog.</summary>
public sealed class NPCDialogChainScriptGroup
{
    public int idx;
}
