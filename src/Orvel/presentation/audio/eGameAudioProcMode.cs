using Vorn.Lua;

namespace Orvel;

/// <summary>What a part of an audio event does.</summary>
[Script("OrvelAudio.eGameAudioProcMode")]
public enum eGameAudioProcMode
{
    /// <summary>Plays its file once.</summary>
    play = 0,

    /// <summary>Runs one of its children, picked at random.</summary>
    random = 1,

    /// <summary>Runs all its children.</summary>
    multi = 2,

    /// <summary>Plays its file again and again until it is stopped.</summary>
    repeat = 3,
}
