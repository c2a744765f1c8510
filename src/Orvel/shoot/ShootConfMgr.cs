namespace Orvel;

public partial class ShootConfMgr
{
    public ShootConfMgr? s_Instance;
}
