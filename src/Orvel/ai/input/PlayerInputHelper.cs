namespace Orvel;

/// <summary>Steers a character by itself while it is plugged into its controller.</summary>
public class PlayerInputHelper(PlayerInput owner)
{
    /// <summary>Also steers while the battle holds its logic.</summary>
    public bool bUpdateInHoldLogic;
    public bool bActive = true;
    public PlayerInput mOwner = owner;
    public PlayerObj? mPlayer = owner.mOwner;

    public virtual void DoUpdate() { }

    public virtual void OnRemove() { }
}
