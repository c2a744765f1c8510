/*
 * Describes a death effect: two arrays of effect entries, an audio event and a delay that is null
 * when unset.
 */
namespace Orvel;

public partial class PlayerDieEffectConf
{
    public string name = "";
    public bool bCanBeHit;
    public PlayerDieDelay? delay;
    public PlayerDieEffectObj[] arEff = [];
    public PlayerDieEffectObj[] arMtrlEff = [];
    public string audio_event = "";
}
