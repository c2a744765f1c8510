namespace Orvel;

public partial class EngineFramework : Component
{
}
