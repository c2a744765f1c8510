namespace Orvel;

/// <summary>A simple dialog, for scripts.</summary>
public sealed class NPCDialogSimpleNodeList
{
    public int id;
    public NPCDialogSimpleNode[] arDlg = [];
}
