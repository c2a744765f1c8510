namespace Orvel;

/// <summary>A gain that is offered at a set battle level.</summary>
public sealed class BattleGainFixChooseConfig
{
    public string gaintype = "";
    public int gainidx;

    /// <summary>Choices with the same number are never offered together; 0 for no such limit.</summary>
    public int mutex;
}
