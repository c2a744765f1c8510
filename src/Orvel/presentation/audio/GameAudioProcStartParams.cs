using Vorn.Lua;

namespace Orvel;

/// <summary>How one part of an audio event is started.</summary>
[Script("OrvelAudio.GameAudioProcStartParams")]
public struct GameAudioProcStartParams
{
    public float fStr;

    /// <summary>Whether the part plays for certain, since a random part above it has picked it already.</summary>
    public bool bIgnoreRandom;

    /// <summary>The number by which <see cref="GameAudioPlayer"/> finds the part's sounds again.</summary>
    public int nEventSessionID;
    public bool bDistanceFade;
    public Vector3 vEmitPos;
}
