/*
 * Extends a dropped item with the node of a weapon model, null until set.
 */
namespace Orvel;

public partial class WeaponDropObj : ItemDropObj
{
    public Node? trWeaponModel;
}
