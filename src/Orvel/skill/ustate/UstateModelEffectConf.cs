namespace Orvel;

/// <summary>An effect that a ustate has on the character's materials.</summary>
public sealed class UstateModelEffectConf
{
    public string sFile = "";
}
