namespace Orvel;

public partial class UstateStartParam
{
}
