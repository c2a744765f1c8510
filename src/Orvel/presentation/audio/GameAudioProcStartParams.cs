using Vorn.Lua;

namespace Orvel;

/// <summary>How one part of an audio event is started.</summary>
[Script("OrvelAudio.GameAudioProcStartParams")]
public struct GameAudioProcStartParams
{
    public float fStr;

    /// <summary>The part was drawn by the one above it and plays for certain.</summary>
    public bool bIgnoreRandom;

    /// <summary>By this number the player finds the sounds of the part again.</summary>
    public int nEventSessionID;
    public bool bDistanceFade;
    public Vector3 vEmitPos;
}
