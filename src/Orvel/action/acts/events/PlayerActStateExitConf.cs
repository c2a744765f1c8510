namespace Orvel;

/// <summary>What is shown when the act is left within these frames.</summary>
public sealed class PlayerActStateExitConf
{
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>One of these acts must follow; null for any.</summary>
    public HashSet<int>? mapAllowStateParams;

    /// <summary>None of these acts may follow; null for no such acts.</summary>
    public HashSet<int>? mapDisallowStateParams;
    public PlayerActEffectConf mEff = new();
    public PlayerActAudio mAudio = new();
    public PlayerGhostConf? mGhost;
    public PlayerActScriptCallConf? mScriptCall;
}
