namespace Orvel;

public partial class WeaponActConfMgr : Singleton<WeaponActConfMgr>
{
}
