namespace Orvel;

public partial class TechDeviceConf
{
}
