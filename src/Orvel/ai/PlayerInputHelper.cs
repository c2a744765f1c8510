/*
 * Serves as a base for helpers of a PlayerInput; both hooks do nothing unless a subclass overrides
 * them.
 */
namespace Orvel;

public partial class PlayerInputHelper
{
    public bool bUpdateInHoldLogic;
    public bool bActive;
    public PlayerInput? mOwner;
    public PlayerObj? mPlayer;

    public virtual void DoUpdate() { }
    public virtual void OnRemove() { }
}
