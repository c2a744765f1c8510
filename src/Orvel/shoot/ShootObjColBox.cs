namespace Orvel;

public partial class ShootObjColBox : GameColliderBox
{
}
