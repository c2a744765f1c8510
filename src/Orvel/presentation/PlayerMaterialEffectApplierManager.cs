/*
 * Singleton that keeps the material effect appliers in one array, empty until assigned.
 */
namespace Orvel;

public partial class PlayerMaterialEffectApplierManager : Singleton<PlayerMaterialEffectApplierManager>
{
    public PlayerMaterialEffectApplier_Base[] arEffectApp = [];
}
