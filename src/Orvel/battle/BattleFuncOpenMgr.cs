namespace Orvel;

/// <summary>What the battle screen offers at which level.</summary>
public partial class BattleFuncOpenMgr : Singleton<BattleFuncOpenMgr>
{
}
