namespace Orvel;

public partial class AutoPerformanceForUICamera : Component
{
}
