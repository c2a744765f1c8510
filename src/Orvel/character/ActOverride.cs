namespace Orvel;

/// <summary>
/// When a new act may replace what a character does. "Hurt" is any passive state, see
/// <see cref="PlayerDef.IsPassiveState"/>. "Grabbed" means held by a <see cref="PlayerGrab2"/>, not carried.
/// </summary>
public enum ActOverride
{
    /// <summary>Neither hurt nor grabbed.</summary>
    WhenUnhurt = 0,

    /// <summary>Hurt or not, but not grabbed.</summary>
    UnlessGrabbed = 1,
    Always = 2,

    /// <summary>Hurt, and not grabbed.</summary>
    OnlyWhenHurt = 3,
}
