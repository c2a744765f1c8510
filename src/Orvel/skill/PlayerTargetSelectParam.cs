namespace Orvel;

public partial class PlayerTargetSelectParam
{
}
