namespace Orvel;

/// <summary>What is offered at one battle level of one chapter.</summary>
public sealed class BattleGainFixChooseConfigGroup
{
    public int chap;
    public int blvl;
    public readonly List<BattleGainFixChooseConfig> lstIdx = [];
}
