using Vorn.Lua;

namespace Orvel;

/// <summary>How one part of an audio event is started.</summary>
[Script("OrvelAudio.GameAudioProcStartParams")]
public struct GameAudioProcStartParams
{
    public float fStr;

    /// <summary>
    /// Whether a "play" part ignores its own probability, since a random part above it has already picked it.
    /// </summary>
    public bool bIgnoreRandom;

    /// <summary>The number by which <see cref="GameAudioPlayer"/> finds the part's sounds again.</summary>
    public int nEventSessionID;
    public bool bDistanceFade;
    public Vector3 vEmitPos;
}
