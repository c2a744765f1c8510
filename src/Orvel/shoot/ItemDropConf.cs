/*
 * Describes one kind of drop as plain data: launch speed, flight, sounds and effects. Its strings
 * start empty instead of null.
 */
namespace Orvel;

public partial class ItemDropConf
{
    public int idx;
    public string sDropItemEff = "";
    public Vector3 vSpawnSpeed;
    public Vector3 vSpawnSpeedRand;
    public float fGravity;
    public float fFlyDamping;
    public float fCollectFlySpeed;
    public string sSpawnAudio = "";
    public string sCollectAudio = "";
    public string sCollectEff = "";
}
