namespace Orvel;

/// <summary>
/// A hero that a stage lends to the player. The values from <see cref="atk"/> on are for scripts; the client does not
/// use them.
/// </summary>
public sealed class TempLineupBaseConf
{
    public int sceneIdx;
    public int roleCls;
    public int roleLvl;
    public int roleStarLvl;
    public int weaponIdx;
    public int dressIdx;

    public int atk;

    public int def;
    public int hp;
    public int desv;
    public int crir;
    public int crirres;
    public int criv;
    public int crivres;
}
