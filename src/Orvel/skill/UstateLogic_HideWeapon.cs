namespace Orvel;

public partial class UstateLogic_HideWeapon : UstateLogic
{
}
