/*
 * Plain data for one manner of death, which PlayerDieEffectConfMgr fills from one DieEffect
 * element and hands out by name.
 */
namespace Orvel;

/// <summary>One way in which NPCs die.</summary>
public sealed class PlayerDieEffectConf
{
    public string name = "";
    public bool bCanBeHit;
    public PlayerDieDelay delay;
    public PlayerDieEffectObj[] arEff = [];
    public PlayerDieEffectObj[] arMtrlEff = [];
    public string audio_event = "";
    public float audio_vol = 1;
}
