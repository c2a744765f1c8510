using Vorn.Lua;

namespace Orvel;

/// <summary>The player's friends, the requests that are open, and whom he doesn't want to hear.</summary>
[Script]
public partial class FriendManager
{
    readonly List<GameFriend> lstFriends = [];

    public GameFriend? GetFriend(long id) => lstFriends.Find(friend => friend.otherid == id);
    public void Clear() => lstFriends.Clear();
}
