namespace Orvel;

/// <summary>A line of a simple dialog.</summary>
public struct NPCDialogSimpleNode
{
    public string tex_stand, name, text, pic, audio;
    public float dur;
    public string script;
}
