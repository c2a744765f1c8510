namespace Orvel;

/// <summary>What a run can give.</summary>
public partial class BattleGainConfigMgr : Singleton<BattleGainConfigMgr>
{
}
