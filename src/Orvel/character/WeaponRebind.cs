/*
 * Stores a bone name and a local position; WeaponModel keeps an array of these.
 */
namespace Orvel;

public partial class WeaponRebind : Component
{
    public string sBindBone = "";
    public Vector3 vOriLocalPos;
}
