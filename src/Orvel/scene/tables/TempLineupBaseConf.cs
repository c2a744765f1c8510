namespace Orvel;

/// <summary>A hero that a stage lends to the player.</summary>
public sealed class TempLineupBaseConf
{
    public int sceneIdx, roleCls, roleLvl, roleStarLvl, weaponIdx, dressIdx;
    /// <summary>For scripts.</summary>
    public int atk, def, hp, desv, crir, crirres, criv, crivres;
}
