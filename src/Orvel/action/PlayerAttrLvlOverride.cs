namespace Orvel;

public partial class PlayerAttrLvlOverride
{
}
