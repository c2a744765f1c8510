namespace Orvel;

public partial class WeaponSkinMeshRebind : Component
{
}
