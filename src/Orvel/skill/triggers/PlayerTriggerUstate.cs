namespace Orvel;

/// <summary>A ustate that a trigger may add.</summary>
public sealed class PlayerTriggerUstate
{
    public int id;
    public float dur;
    public float str;
    public float prob;

    /// <summary>0 for the owner of the trigger, else for the other one.</summary>
    public int targ;
}
