namespace Orvel;

/// <summary>An effect over the whole picture. It steps itself.</summary>
public sealed class EfOverlay : EfObj
{
    /// <summary>Between these times nothing of the scene can be seen.</summary>
    public float fOpagueStartSec;
    public float fOpagueEndSec;

    [NotData]
    public float fPlaySpeedFromActConf = 1;

    public bool IsBGOpague() => fOpagueStartSec <= fTimeEllaps && fTimeEllaps <= fOpagueEndSec;

    protected override void OnStep()
    {
        _EffectUpdate(Clock.Delta, fPlaySpeedFromActConf);
        if (IsEnded())
            Node.Active = false;
    }
}
