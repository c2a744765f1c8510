namespace Orvel;

/// <summary>Sends the pet into another state, and may call a script.</summary>
public sealed class PetStateSwitch
{
    public float frame;
    public int nDestState;

    /// <summary>Has no effect on the switch.</summary>
    public string sCondition = "";
    public string sModule = "";
    public string sFunction = "";
    public FunctionParamSet? fps;
}
