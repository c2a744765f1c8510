/*
 * Holds one player's death effect, with its current configuration and an effect name override;
 * DoUpdate is the entry for time steps.
 */
namespace Orvel;

public partial class PlayerDieEffect : Component
{
    public float fStatusTime;
    public string sEffOverride = "";
    public PlayerDieEffectConf? mCurConf;
    public PlayerObj? plOwner;
    public float fHPRRandomDel;

    public void DoUpdate(float dt) { }
}
