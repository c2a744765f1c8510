using Vorn.Lua;

namespace Orvel;

/// <summary>How an audio event is started.</summary>
[Script("OrvelAudio.GameAudioEventStartParams")]
public struct GameAudioEventStartParams
{
    /// <summary>A factor on the volume of all its sounds.</summary>
    public float str;

    /// <summary>The number by which the code that started the event finds it again; 0 for none.</summary>
    public long caller;
    public string? tag;
    public bool bDistanceFade;
    public Vector3 vEmitPos;
}
