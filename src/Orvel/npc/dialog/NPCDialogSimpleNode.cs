namespace Orvel;

/// <summary>A line of a simple dialog: one row of the table "Dialog".</summary>
public struct NPCDialogSimpleNode
{
    public string tex_stand;
    public string name;
    public string text;
    public string pic;
    public string audio;
    public float dur;
    public string script;
}
