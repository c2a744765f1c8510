namespace Orvel;

/// <summary>The lines of one simple dialog, in their order.</summary>
public sealed class NPCDialogSimpleNodeList
{
    public int id;
    public NPCDialogSimpleNode[] arDlg = [];
}
