namespace Orvel;

/// <summary>A copy of a character's position, HP and state, for scripts.</summary>
public sealed class PlayerStatus
{
    public Vector3 pos;
    public float face;
    public int team;
    public float hp;
    public float hpmax;
    public int state;
    public int isnpc;
    public int behitcombo;
}
