/*
 * Stores an id with offset, rotation, scale and flip, plus separate uidlg values.
 */
namespace Orvel;

public partial class RoleUIConf
{
    public int id;
    public Vector3 offset;
    public Vector3 rot;
    public float scale;
    public bool flip;
    public float uidlg_y;
    public float uidlg_scale;
}
