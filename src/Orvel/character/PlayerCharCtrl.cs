namespace Orvel;

public partial class PlayerCharCtrl : GameSceneEntityCharCtrl
{
    public PlayerObj? mOwner;
}
