/*
 * Extends the scene entity controller with a reference to a weapon, null until set.
 */
namespace Orvel;

public partial class WeaponCharCtrl : GameSceneEntityCharCtrl
{
    public WeaponObj? mOwner;
}
