/*
 * Holds one duration in seconds or other units as the caller defines, 0 until assigned.
 */
namespace Orvel;

public partial class PlayerUIEffectConf
{
    public float fOverrideDuration;
}
