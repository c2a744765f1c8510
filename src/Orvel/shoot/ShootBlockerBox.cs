namespace Orvel;

public partial class ShootBlockerBox : GameColliderBox
{
}
