namespace Orvel;

public partial class PlatformComp
{
}
