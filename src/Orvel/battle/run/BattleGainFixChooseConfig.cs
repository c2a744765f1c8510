namespace Orvel;

/// <summary>A gain that is offered at a set time.</summary>
public sealed class BattleGainFixChooseConfig
{
    public string gaintype = "";
    public int gainidx;

    /// <summary>Of one such group only one is offered at a time; 0 for none.</summary>
    public int mutex;
}
