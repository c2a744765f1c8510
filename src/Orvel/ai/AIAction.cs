/*
 * Holds an action's AI, its character and its timer value.
 */
namespace Orvel;

public partial class AIAction
{
    public PlayerAI? mOwner;
    public PlayerObj? mPlayer;
    public float mfActionTimer;
}
