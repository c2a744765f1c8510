namespace Orvel;

/// <summary>The effects of a pet. Each is made once, and restarted when it is wanted again.</summary>
public sealed class PetEffectMgr(PetObj owner)
{
    public int mID;
    public readonly PetObj mOwner = owner;
    public readonly List<EfAct> lstEff = [];

    /// <summary>
    /// Starts an effect at a tag point. An effect that was made before stays at its first tag point. Null if the effect
    /// or the tag point is missing.
    /// </summary>
    public EfAct? SpawnEffect(string res, string bone)
    {
        if (Find(res) is { } known)
        {
            var point = known.tagBind;
            known.Node.Renew(mOwner.Node);
            Place(known, point);
            known.EffectStart();
            return known;
        }
        if (mOwner.GetTagBone(bone) is not { } tag)
            return null;
        if (EffectResourceMgr.Instance.GetEffectPrefab(res, true) is not { } template)
            return null;
        if (Node.Spawn(template, tag.Node.Position, tag.Node.Rotation, mOwner.Node) is not { } made)
            return null;

        if (made.Get<EfAct>() is not { } effect)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"effect of a pet without EfAct:{res}");
            Engine.Destroy(made);
            return null;
        }
        made.Name = res;
        Place(effect, tag);
        lstEff.Add(effect);
        return effect;
    }

    static void Place(EfAct effect, ModelTagPoint? tag)
    {
        effect.Node.LocalPosition = Vector3.Zero;
        effect.Node.LocalRotation = Quaternion.Identity;
        effect.Node.LocalScale = Vector3.One;
        effect.tagBind = tag;
    }

    EfAct? Find(string res)
    {
        for (int i = 0; i < lstEff.Count; i++)
            if (lstEff[i].IsAlive() && lstEff[i].Node.Name == res)
                return lstEff[i];
        return null;
    }

    public void DoUpdate(float dt)
    {
        for (int i = 0; i < lstEff.Count; i++)
            if (lstEff[i].IsAlive() && lstEff[i].IsLive)
                lstEff[i].EffectUpdateManual(dt, 1);
    }
}
