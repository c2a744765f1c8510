/*
 * Adds a fall speed limit, 0 unless set, to the inherited scene effect settings.
 */
namespace Orvel;

public partial class PlayerSubActBounceEffectConf : PlayerActSceneEffectConf
{
    public float fFallSpeedLimit;
}
