namespace Orvel;

public partial class GainItemProc
{
}
