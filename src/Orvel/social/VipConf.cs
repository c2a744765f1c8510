namespace Orvel;

public partial class VipConf
{
}
