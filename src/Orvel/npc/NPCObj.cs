namespace Orvel;

public partial class NPCObj : PlayerObj
{
    public float fCollideMass_Cached = 1f;

    public bool IsBoss => mFps.GetS("NPCType") == "4";
}
