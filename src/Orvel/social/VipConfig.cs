namespace Orvel;

public partial class VipConfig
{
}
