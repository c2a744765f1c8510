namespace Orvel;

/// <summary>What is shown when the act is left within these frames.</summary>
public sealed class PlayerActStateExitConf
{
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>Acts that must follow, and acts that must not; none for any.</summary>
    public HashSet<int>? mapAllowStateParams;
    public HashSet<int>? mapDisallowStateParams;
    public PlayerActEffectConf mEff = new();
    public PlayerActAudio mAudio = new();
    public PlayerGhostConf? mGhost;
    public PlayerActScriptCallConf? mScriptCall;
}
