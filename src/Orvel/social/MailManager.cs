/*
 * Holds the user who owns the mail, as passed to the constructor.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>The player's mail.</summary>
[Script]
public partial class MailManager(UserSelf owner)
{
    public UserSelf mOwner = owner;
    public void Clear() { }
}
