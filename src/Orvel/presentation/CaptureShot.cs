namespace Orvel;

public partial class CaptureShot : Component
{
}
