namespace Orvel;

public partial class WeaponDef
{
}
