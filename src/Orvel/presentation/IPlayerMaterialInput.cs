namespace Orvel;

public partial class IPlayerMaterialInput
{
}
