namespace Orvel;

public partial class UIParticleGatherEffect : Component
{
}
