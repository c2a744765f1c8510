namespace Orvel;

/// <summary>Words over the character.</summary>
public sealed class PlayerActDialog
{
    public float frame;
    public int idx;

    /// <summary>1: only over the player's own character, 2: only over others.</summary>
    public int type;
}
