namespace Orvel;

public partial class PlayerMaterialEffectApplier_Base
{
}
