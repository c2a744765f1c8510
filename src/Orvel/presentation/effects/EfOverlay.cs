namespace Orvel;

/// <summary>An effect over the whole picture. It steps itself.</summary>
public sealed class EfOverlay : EfObj
{
    /// <summary>The second of the effect at which it begins to cover the whole scene.</summary>
    public float fOpagueStartSec;

    /// <summary>The last second at which it covers the scene; 0 when it never does.</summary>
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
