namespace Orvel;

public partial class BattleCameraShakeConfig
{
}
