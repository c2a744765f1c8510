namespace Orvel;

public partial class IBattleNPCSpawnProcess
{
}
