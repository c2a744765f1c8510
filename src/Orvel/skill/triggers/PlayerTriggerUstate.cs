namespace Orvel;

/// <summary>A ustate that a trigger may add.</summary>
public sealed class PlayerTriggerUstate
{
    public int id;
    public float dur;
    public float str;
    public float prob;

    /// <summary>0 to give it to the owner of the trigger, else to the other character of the hit.</summary>
    public int targ;
}
