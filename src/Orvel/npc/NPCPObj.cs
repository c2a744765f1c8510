namespace Orvel;

public partial class NPCPObj : PlayerObj
{
    public float fCollideMass_Cached = 1f;
}
