/*
 * Bundles the mutable start values of a hit effect; fScale begins at 0.
 */
namespace Orvel;

public partial class HitEffStartParam
{
    public string sEffRes = "";
    public Node? trAtt;
    public Node? trTarg;
    public PlayerHitProEffectObjConf? conf;
    public float fFace;
    public float fScale;
    public Vector3 vOffset;
}
