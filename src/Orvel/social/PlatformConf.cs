namespace Orvel;

public partial class PlatformConf
{
}
