namespace Orvel;

public partial class HitAudioRefLine
{
    public int attacker;
    public int targ;
    public string evt = "";
    public HitAudioRef[] arRef = [];
}
