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

    /// <summary>The battle in which an act has started the overlay; null if something else has.</summary>
    internal Battle? mBattle;

    public bool IsBGOpague() => fOpagueEndSec > 0 && fOpagueStartSec <= fTimeEllaps && fTimeEllaps <= fOpagueEndSec;

    protected override void OnStep()
    {
        // During a pause, the close-up of an act stands still. It needs its backdrop when the battle goes on.
        bool waits = fOpagueEndSec > 0 && mBattle is { bPauseAll: true };
        _EffectUpdate(Clock.Delta, waits ? 0 : fPlaySpeedFromActConf);
        if (IsEnded())
            Node.Active = false;
    }
}
