namespace Orvel;

public partial class ShootEmitAurora
{
}
