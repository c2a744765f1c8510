namespace Orvel;

public partial class PlatformADEvent
{
}
