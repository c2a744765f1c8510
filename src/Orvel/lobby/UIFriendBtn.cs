namespace Orvel;

public partial class UIFriendBtn : Component
{
    public UIUserBtn? btnUsr;
    public GameFriend? mFriend;
}
