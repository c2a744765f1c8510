namespace Orvel;

/// <summary>Steers a character automatically, as the <see cref="PlayerInput.mHelper"/> of its controller.</summary>
public class PlayerInputHelper(PlayerInput owner)
{
    /// <summary>Whether the helper also steers a hero while the battle is on hold.</summary>
    public bool bUpdateInHoldLogic;
    public bool bActive = true;
    public PlayerInput mOwner = owner;
    public PlayerObj? mPlayer = owner.mOwner;

    public virtual void DoUpdate() { }

    public virtual void OnRemove() { }
}
