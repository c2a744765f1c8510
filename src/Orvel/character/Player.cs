namespace Orvel;

/// <summary>The logical side of a character.</summary>
public partial class Player
{
    public long lID;
}
