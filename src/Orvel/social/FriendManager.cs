using Vorn.Lua;

namespace Orvel;

/// <summary>The player's friends.</summary>
[Script]
public partial class FriendManager;
