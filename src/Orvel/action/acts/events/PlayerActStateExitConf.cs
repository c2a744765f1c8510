using System.Xml;

namespace Orvel;

/// <summary>What happens when the act is left within these frames.</summary>
public sealed class PlayerActStateExitConf : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>Applies only if one of these acts follows; null for any.</summary>
    public HashSet<int>? mapAllowStateParams;

    /// <summary>Does not apply if one of these acts follows; null for no exception.</summary>
    public HashSet<int>? mapDisallowStateParams;
    public PlayerActEffectConf mEff = new();
    public PlayerActAudio mAudio = new();
    public PlayerGhostConf? mGhost;
    public PlayerActScriptCallConf? mScriptCall;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.LongSpan();
        mapAllowStateParams = Set(el, "DestState");
        mapDisallowStateParams = Set(el, "NoDestState");
        if (el.Child("Effect") is { } effect)
            mEff.ParseXml(effect);
        if (el.Child("Audio") is { } audio)
            mAudio.ParseXml(audio);
        mGhost = el.Child("Ghost") is { } ghost ? IActEvent.Read<PlayerGhostConf>(ghost) : null;
        mScriptCall = el.Child("ScriptCall") is { } call ? IActEvent.Read<PlayerActScriptCallConf>(call) : null;

        static HashSet<int>? Set(XmlElement el, string name) => el.Ints(name) is { Length: > 0 } all ? [.. all] : null;
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInClosed(fStartFrame, fEndFrame);

    void IActEvent.Preload(PreloadResList list)
    {
        list.AddEffect(mEff.sEffectPrefab);
        list.AddSound(mAudio.ev);
    }
}
