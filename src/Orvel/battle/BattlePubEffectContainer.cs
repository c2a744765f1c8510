namespace Orvel;

public partial class BattlePubEffectContainer : Component
{
}
