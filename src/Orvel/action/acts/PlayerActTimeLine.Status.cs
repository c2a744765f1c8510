/*
 * Recomputes the character's status flags from the act events that overlap the current step. Start
 * and UpdateFrame call _ProcHideBodyAndPart and then _ProcActExtraStatus once the step's frames
 * are set. Both write to the flags object held by the state manager, so a status lapses when no
 * event covers the step.
 */
namespace Orvel;

// What an act gives its character for a span of frames: it can be hidden, invincible, armoured and so on.
public sealed partial class PlayerActTimeLine
{
    void _ProcHideBodyAndPart()
    {
        var flags = Flags;
        var body = Step.First(Act.arHideBody);
        flags.hidebody = body != null;
        flags.hideeffect = body is { bHideEffect: true };
        // Cleared on each pass because the loop below fills only the front: with two parts hidden,
        // slots 2 and up must not keep old names.
        Array.Clear(flags.arHidePart);
        if (flags.hidebody)
            return;

        int count = 0;
        foreach (var hide in Act.arHidePart)
            if (count < flags.arHidePart.Length && Step.Has(hide))
                flags.arHidePart[count++] = hide.sPart;
    }

    void _ProcActExtraStatus()
    {
        _UpdateFlags();
        _ProcKillSelf();
        foreach (var dialog in Act.arDlg)
            if (Step.Has(dialog) && _Says(dialog))
                Battle.UI?.ShowPlayerDialog(mPlayer, dialog.idx);
    }

    /// <summary>
    /// A type other than OwnHero or Others passes for any character.
    /// </summary>
    bool _Says(PlayerActDialog dialog) =>
        (Audience)dialog.type switch
        {
            Audience.OwnHero => mPlayer.IsSelf(),
            Audience.Others => !mPlayer.IsSelf(),
            _ => true,
        };

    /// <summary>
    /// Without an event, a flag returns to its default: bati to 0, dynbone_simulation to true.
    /// </summary>
    void _UpdateFlags()
    {
        var flags = Flags;
        var act = Act;
        var step = Step;
        // Where several events of one kind overlap, the first applies; for wings, the last.
        flags.invincipal = step.First(act.arInvincipal) != null;
        flags.bati = step.First(act.arBati)?.fLevel ?? 0;
        flags.checkcollide = step.First(act.arCheckCol);
        flags.noshadow = step.First(act.arChangeShadow) is { bShow: false };
        flags.dynbone_simulation = step.First(act.arDynBone)?.bEnableSimulation ?? true;
        flags.nWingState = 0;
        foreach (var span in act.arWingConf)
            if (step.Has(span))
                flags.nWingState = span.state;
    }

    void _ProcKillSelf()
    {
        // Without a battle, the node stays active too.
        if (Step.First(Act.arKillSelf) is not { } kill || mPlayer.Battle is not { } battle)
            return;

        if (kill.bNotifyNPCKill)
            battle.PostProcPlayerDead(mPlayer);
        else
            battle.DeactivatePlayerAndWaitRelease(mPlayer);
        mPlayer.Node.Active = false;
    }
}
