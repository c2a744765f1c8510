namespace Orvel;

public partial class UIFullScreenBGResolutionAdaptor
{
}
