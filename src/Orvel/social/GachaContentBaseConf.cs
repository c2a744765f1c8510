namespace Orvel;

public partial class GachaContentBaseConf
{
}
