namespace Orvel;

public partial class PlatformADStatus
{
}
