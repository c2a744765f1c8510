namespace Orvel;

// What the mode itself shows: effects that belong to no character, camera shakes, slow motion, weapons.
public partial class GameMode
{
    public void CamShake(float x, float y, float z, float time) =>
        CamShakeMgr.Instance.AddCamShake(new(x, y, z), time, default);

    public void CamSlowMotion(float rate, float time) => mSlowMotion.SetSlowMotionSimple(time, rate, false);

    /// <summary>Takes over the container of public effects that is already in the scene, or makes one.</summary>
    public void _EnsurePubEffectRoot()
    {
        if (mPubEffContainer.IsAlive())
            return;

        var root = Scenes.Find("PubEff") ?? new Node("PubEff");
        mPubEffContainer = root.Get<BattlePubEffectContainer>() ?? root.Add<BattlePubEffectContainer>();
    }

    public virtual Node? SpawnPubEffect(string sRes, Vector3 pos, float nFace) =>
        SpawnPubEffectRotOrFace(sRes, pos, nFace, Quaternion.Identity);

    /// <summary>
    /// Shows an effect that belongs to no character. If an effect of that name has ended, it is used again. The
    /// effect's direction is nFace or, if that is 0, rot.
    /// </summary>
    public Node? SpawnPubEffectRotOrFace(string sRes, Vector3 pos, float nFace, Quaternion rot)
    {
        if (!mPubEffContainer.IsAlive() || string.IsNullOrEmpty(sRes))
            return null;

        var effect =
            mPubEffContainer.RetriveFromInActivePool(sRes) ?? EffectResourceMgr.Instance.SpawnEffect(sRes, pos, rot);
        if (effect == null)
            return null;

        var go = effect.Node;
        go.Position = pos;
        if (nFace != 0)
            effect.AutoTurnToFace(nFace);
        else
            go.Rotation = rot;
        go.Active = true;
        effect.EffectStart();
        effect.nIDGen = nPubEffIDGen++;
        go.Name = sRes;
        mPubEffContainer.RefPubEffect(effect);
        return go;
    }

    /// <summary>
    /// Has all public effects of that name end at their next step. False if there is no container for them.
    /// </summary>
    public virtual bool RemovePubEffect(string sRes)
    {
        if (!mPubEffContainer.IsAlive())
            return false;

        mPubEffContainer.RemovePubEffectByName(sRes);
        return true;
    }

    public virtual WeaponObj? SpawnWeaponObj(string sModel, int nActType)
    {
        if (Node.Spawn(PlayerResMgr.Cur?.pfWeapon) is not { } go)
            return null;

        go.Name = $"wpn{nActType}";
        var weapon = go.Get<WeaponObj>();
        weapon?.Init(sModel, nActType);
        return weapon;
    }
}
