namespace Orvel;

public partial class FuncOpenMgr
{

    public partial class FuncOpenConf
    {
    }
}
