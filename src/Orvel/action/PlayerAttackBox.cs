namespace Orvel;

public partial class PlayerAttackBox : GameColliderBox
{
}
