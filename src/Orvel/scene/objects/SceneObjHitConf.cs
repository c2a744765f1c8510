namespace Orvel;

/// <summary>Who may hit a scene object, and how often that fails.</summary>
public struct SceneObjHitConf
{
    /// <summary>The team that cannot hit it; 0 lets everybody.</summary>
    public int nTeam;

    /// <summary>
    /// Whether scripts can hit it by <see cref="BattleDamage._CalculatePlayerHitSceneObjResult"/>. Attack boxes ignore
    /// this.
    /// </summary>
    public bool bCanBeHit;

    /// <summary>The client reads this value from the data, but does not use it.</summary>
    public bool bForceOneDamage;

    /// <summary>The chance that a hit misses, from 0 to 1.</summary>
    public float fMissProb;
}
