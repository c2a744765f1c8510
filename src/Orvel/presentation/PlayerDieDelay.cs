/*
 * Delay settings for a death; a default value means no wait and a delay of 0.
 */
namespace Orvel;

public partial struct PlayerDieDelay
{
    public bool bWaitDeadLie;
    public float fDisappearDelay;
}
