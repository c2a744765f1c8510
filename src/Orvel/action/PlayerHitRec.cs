/*
 * Keeps a reference to its owner, which may be null.
 */
namespace Orvel;

public partial class PlayerHitRec
{
    public PlayerObj? mOwner;
}
