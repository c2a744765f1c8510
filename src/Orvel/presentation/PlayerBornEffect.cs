/*
 * Tracks a player's birth effect: StartEffect takes the configuration, and the fields keep the
 * curve, elapsed time and original position.
 */
namespace Orvel;

public partial class PlayerBornEffect : Component
{
    public PlayerBornEffectConf? mConf;
    public CurveData? cvData;
    public PlayerObj? mPlayer;
    public Vector3 vOriPos;
    public float fTimeEllaps;
    public Vector3 vOffsetStart;

    public void StartEffect(PlayerBornEffectConf conf) { }
}
