namespace Orvel;

public partial class RankConf : Singleton<RankConf>
{
}
