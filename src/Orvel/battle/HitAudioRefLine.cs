namespace Orvel;

/// <summary>How the victims of one class of attackers sound when they are hit.</summary>
public sealed class HitAudioRefLine
{
    public int attacker;
    public HitAudioRef[] arRef = [];
}
