/*
 * Stores hit rules; in a default value bCanBeHit is false.
 */
namespace Orvel;

public partial struct SceneObjHitConf
{
    public int nTeam;
    public bool bCanBeHit;
    public bool bForceOneDamage;
    public float fMissProb;
}
