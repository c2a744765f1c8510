/*
 * Describes one birth effect: a curve name with its duration, a start offset, and optional start
 * and end sounds.
 */
namespace Orvel;

public partial class PlayerBornEffectConf
{
    public string name = "";
    public string curve = "";
    public float curve_duration;
    public Vector3 vOffsetStart;
    public bool bAutoFitOffsetYStart;
    public BattleAudioEvent? StartSound;
    public BattleAudioEvent? EndSound;
}
