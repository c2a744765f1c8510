namespace Orvel;

public partial class GachaRateBaseConf
{
}
