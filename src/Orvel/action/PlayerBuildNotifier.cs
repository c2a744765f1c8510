namespace Orvel;

public partial class PlayerBuildNotifier : Singleton<PlayerBuildNotifier>
{
}
