namespace Orvel;

public partial class SDKTrackConf
{
}
