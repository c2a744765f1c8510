/*
 * Ties a queue of actions to the AI that owns it.
 */
namespace Orvel;

public partial class AIActionQueue
{
    public PlayerAI? mOwner;
    public int nLastPushActionFrame;
}
