namespace Orvel;

/// <summary>
/// How screens place the figure of a hero or NPC. In dialogs the members that begin with "uidlg_" apply.
/// </summary>
public sealed class RoleUIConf
{
    public int id;
    public Vector3 offset;
    public Vector3 rot;
    public float scale;
    public bool flip;
    public float uidlg_y;
    public float uidlg_scale;
}
