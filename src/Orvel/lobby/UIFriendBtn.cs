namespace Orvel;

/// <summary>The card of a friend.</summary>
public sealed class UIFriendBtn : Component
{
    public UIUserBtn? btnUsr;

    [NotData]
    public GameFriend? mFriend;

    /// <summary>Written by scripts, not by the card.</summary>
    public UITextLocalize? ltxtStatus;

    /// <summary>A mark for scripts to show and hide.</summary>
    public Node? goNotif;

    public void ShowFriend(GameFriend? fr)
    {
        mFriend = fr;
        if (btnUsr.IsAlive())
            btnUsr.ShowUser(fr?.usr);
    }

    public void ShowNullFriend() => ShowFriend(null);
}
