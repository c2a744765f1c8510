namespace Orvel;

/// <summary>An effect on the character's materials for as long as a ustate lasts.</summary>
public sealed class UstateModelEffectConf
{
    public string sFile = "";
}
