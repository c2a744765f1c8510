namespace Orvel;

/// <summary>What the mode itself shows: effects that belong to nobody, shakes, slow motion, loose weapons.</summary>
public partial class GameMode
{
    public void CamShake(float x, float y, float z, float time) { }
    public void CamSlowMotion(float rate, float time) { }

    public virtual Node? SpawnPubEffect(string sRes, Vector3 pos, float nFace) => SpawnPubEffectRotOrFace(sRes, pos, nFace, Quaternion.Identity);
    /// <summary>The face counts when it is not 0, else the rotation.</summary>
    public Node? SpawnPubEffectRotOrFace(string sRes, Vector3 pos, float nFace, Quaternion rot) => null;
    public virtual bool RemovePubEffect(string sRes) => false;
    public virtual WeaponObj? SpawnWeaponObj(string sModel, int nActType) => null;
}
