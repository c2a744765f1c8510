namespace Orvel;

public partial class IEffectEventBroadcastReciever
{
}
