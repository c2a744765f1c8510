namespace Orvel;

/// <summary>The card of a friend.</summary>
public sealed class UIFriendBtn : Component
{
    public UIUserBtn? btnUsr;

    [NotData]
    public GameFriend? mFriend;

    /// <summary>Set by scripts.</summary>
    public UITextLocalize? ltxtStatus;
    public Node? goNotif;

    public void ShowFriend(GameFriend? fr)
    {
        mFriend = fr;
        if (btnUsr.IsAlive())
            btnUsr.ShowUser(fr?.usr);
    }

    public void ShowNullFriend() => ShowFriend(null);
}
