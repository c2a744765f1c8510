namespace Orvel;

/// <summary>The sounds that characters of one class may make on one occasion.</summary>
public sealed class NPCInteractAudio
{
    public int cls;

    /// <summary>The occasion, an <see cref="eNPCInteractAudioCond"/>.</summary>
    public int cond;
    public string[] arAudio = [];
    public string tag = "";
    public int interrupt;

    public string RandAudio() =>
        arAudio.Length switch
        {
            0 => "",
            1 => arAudio[0],
            var count => arAudio[Rng.Range(0, count)],
        };
}
