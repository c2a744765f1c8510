namespace Orvel;

// What an act makes of its character for as long as the frame is there.
public sealed partial class PlayerActTimeLine
{
    void _ProcHideBodyAndPart()
    {
        var flags = Flags;
        flags.hidebody = flags.hideeffect = false;
        Array.Clear(flags.arHidePart);
        foreach (var hide in Act.arHideBody)
        {
            if (!Step.CurInClosed(hide.fStartFrame, hide.fEndFrame))
                continue;

            flags.hidebody = true;
            flags.hideeffect = hide.bHideEffect;
            return;
        }
        int count = 0;
        foreach (var hide in Act.arHidePart)
            if (count < flags.arHidePart.Length && Step.CurInHalfOpen(hide.fStartFrame, hide.fEndFrame))
                flags.arHidePart[count++] = hide.sPart;
    }

    void _ProcActExtraStatus()
    {
        _UpdateFlags();
        _ProcKillSelf();
        foreach (var dialog in Act.arDlg)
            if (Step.HasAfterLast(dialog.frame) && _Says(dialog))
                Battle.UI?.ShowPlayerDialog(mPlayer, dialog.idx);
    }

    bool _Says(PlayerActDialog dialog) =>
        (Audience)dialog.type switch
        {
            Audience.OwnHero => mPlayer.IsSelf(),
            Audience.Others => !mPlayer.IsSelf(),
            _ => true,
        };

    void _UpdateFlags()
    {
        var flags = Flags;
        var act = Act;
        flags.invincipal = false;
        flags.bati = 0;
        flags.checkcollide = null;
        flags.noshadow = false;
        flags.dynbone_simulation = true;
        flags.nWingState = 0;
        foreach (var span in act.arInvincipal)
            if (Step.CurInClosed(span.fStartFrame, span.fEndFrame))
                flags.invincipal = true;
        // Of each kind the first one counts; only of wings it is the last.
        foreach (var span in act.arBati)
        {
            if (!Step.CurInClosed(span.fStartFrame, span.fEndFrame))
                continue;

            flags.bati = span.fLevel;
            break;
        }
        foreach (var span in act.arCheckCol)
        {
            if (!Step.CurInClosed(span.fStartFrame, span.fEndFrame))
                continue;

            flags.checkcollide = span;
            break;
        }
        foreach (var span in act.arChangeShadow)
        {
            if (!Step.CurInClosed(span.fStartFrame, span.fEndFrame))
                continue;

            flags.noshadow = !span.bShow;
            break;
        }
        foreach (var span in act.arDynBone)
        {
            if (!Step.CurInClosed(span.fStartFrame, span.fEndFrame))
                continue;

            flags.dynbone_simulation = span.bEnableSimulation;
            break;
        }
        foreach (var span in act.arWingConf)
            if (Step.CurInClosed(span.fStartFrame, span.fEndFrame))
                flags.nWingState = span.state;
    }

    void _ProcKillSelf()
    {
        foreach (var kill in Act.arKillSelf)
        {
            if (!Step.CurInOrOver(kill.fStartFrame, kill.fEndFrame))
                continue;
            if (Battle.Cur is not { } battle)
                return;

            if (kill.bNotifyNPCKill)
                battle.PostProcPlayerDead(mPlayer);
            else
                battle.DeactivatePlayerAndWaitRelease(mPlayer);
            mPlayer.Node.Active = false;
            return;
        }
    }
}
