namespace Orvel;

/// <summary>An effect over the whole picture. It steps itself.</summary>
public sealed class EfOverlay : EfObj
{
    /// <summary>The effect covers the whole scene from this time of its clock on, in seconds.</summary>
    public float fOpagueStartSec;

    /// <summary>
    /// The effect covers the whole scene up to this time of its clock, in seconds; 0 if it never does.
    /// </summary>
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
