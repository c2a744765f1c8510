namespace Orvel;

public partial class PlatformBaseConf
{
}
