namespace Orvel;

/// <summary>An effect over the whole picture. It steps itself.</summary>
public sealed class EfOverlay : EfObj
{
    /// <summary>The time of the effect, in seconds, from which it covers the whole scene.</summary>
    public float fOpagueStartSec;

    /// <summary>The time up to which it covers the scene; 0 if it never does.</summary>
    public float fOpagueEndSec;

    [NotData]
    public float fPlaySpeedFromActConf = 1;

    public bool IsBGOpague() => fOpagueEndSec > 0 && fOpagueStartSec <= fTimeEllaps && fTimeEllaps <= fOpagueEndSec;

    protected override void OnStep()
    {
        _EffectUpdate(Clock.Delta, fPlaySpeedFromActConf);
        if (IsEnded())
            Node.Active = false;
    }
}
