namespace Orvel;

public partial class GachaRateConf
{
}
