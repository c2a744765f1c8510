namespace Orvel;

/// <summary>Which hits a scene object takes.</summary>
public struct SceneObjHitConf
{
    /// <summary>The team that cannot hit the object; 0 if every team can.</summary>
    public int nTeam;

    /// <summary>
    /// Whether scripts can hit it by <see cref="BattleDamage._CalculatePlayerHitSceneObjResult"/>. Attack boxes ignore
    /// this.
    /// </summary>
    public bool bCanBeHit;

    /// <summary>The client reads this value from the data, but does not use it.</summary>
    public bool bForceOneDamage;

    /// <summary>
    /// The chance, from 0 to 1, that a hit by <see cref="BattleDamage._CalculatePlayerHitSceneObjResult"/> misses.
    /// Attack boxes ignore this.
    /// </summary>
    public float fMissProb;
}
