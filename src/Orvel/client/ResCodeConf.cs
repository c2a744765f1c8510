namespace Orvel;

public partial class ResCodeConf : Singleton<ResCodeConf>
{
}
