namespace Orvel;

/// <summary>How screens place a class of heroes: in a view of its own, and beside a dialog.</summary>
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
