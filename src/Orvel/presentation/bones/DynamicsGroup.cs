using Vorn.Lua;

namespace Orvel;

/// <summary>All loose parts of one character: hair, cloth, tails.</summary>
[Script("OrvelDynamics.DynamicsGroup")]
public sealed class DynamicsGroup
{
    const float StartDelay = 0.1f;

    public readonly List<DrevinDynamicBone> lstBoneRoots = [];

    /// <summary>Seconds until the chains are built, in the pose that the character has then.</summary>
    public float fStartDelayRemain = StartDelay;

    public void DoStart() => fStartDelayRemain = StartDelay;

    public void DoUpdate(float dtime)
    {
        if (fStartDelayRemain > 0)
        {
            fStartDelayRemain -= dtime;
            if (fStartDelayRemain <= 0)
                BuildChains();
        }
        for (int i = 0; i < lstBoneRoots.Count; i++)
            if (lstBoneRoots[i].IsAlive())
                lstBoneRoots[i].DoSimulate(dtime);
    }

    void BuildChains()
    {
        for (int i = 0; i < lstBoneRoots.Count; i++)
            if (lstBoneRoots[i].IsAlive())
                lstBoneRoots[i].DoStart();
    }

    public void OnTeleport()
    {
        for (int i = 0; i < lstBoneRoots.Count; i++)
            if (lstBoneRoots[i].IsAlive())
                lstBoneRoots[i].OnTeleport();
    }
}
