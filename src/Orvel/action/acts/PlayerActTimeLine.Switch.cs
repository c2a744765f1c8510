namespace Orvel;

// How an act is left for another one, and what is shown then.
public sealed partial class PlayerActTimeLine
{
    /// <summary>True when the act was left, or should have been.</summary>
    bool _ProcStateSwitch()
    {
        foreach (var way in Act.arPlayerStateSwitch)
        {
            if (
                mPlayer.mInput is { } input
                && Inside(way.fInputStartFrame, way.fInputEndFrame)
                && _InputMet(way, input)
            )
                bStateSwitchInputSucc = true;
            if (!Touched(way.fStartFrame, way.fEndFrame))
                continue;

            bool needsInput = way.nSkillType != 0 || way.eMoveInput != ePlayerStateSwitchMoveKeyType.none;
            if (way.vrHitRange.v2 > 0 ? !_HitWithin(way.vrHitRange) : needsInput && !bStateSwitchInputSucc)
                continue;

            if (way.nDestStateParam >= 1)
                mStateMgr.SetStateByParam(way.nDestStateParam);
            else if (way.nDestSkillParam >= 1)
                mPlayer.InvokeSkillChain(way.nDestSkillParam, false);
            if (way.ScriptCall is { } call)
                mPlayer.ActScriptCall(call, out _);
            return way.nDestStateParam >= 1;
        }
        return false;
    }

    static bool _InputMet(PlayerStateSwitchConf way, PlayerInput input)
    {
        if (way.nSkillType == 0)
            return way.eMoveInput == ePlayerStateSwitchMoveKeyType.any && input.HaveDirInput();

        return way.nSkillKeyState switch
        {
            0 => !input.AttackKeyDown(way.nSkillType),
            1 => input.AttackKeyDown(way.nSkillType),
            2 => input.AttackKeyJustPressed(way.nSkillType),
            _ => false,
        };
    }

    bool _HitWithin(ValueRange frames)
    {
        for (int i = 0; i < lstHitHist.Count; i++)
            if (frames.Contains(lstHitHist[i].frame))
                return true;
        return false;
    }

    public void OnOwnerStateExit(PlayerStateStartParam next)
    {
        if (mConf == null)
            return;

        foreach (var exit in Act.arExitConf)
        {
            if (!Within(exit.fStartFrame, exit.fEndFrame))
                continue;
            if (
                exit.mapAllowStateParams?.Contains(next.nStateParam) == false
                || exit.mapDisallowStateParams?.Contains(next.nStateParam) == true
            )
                continue;

            if (exit.mAudio.ev != "")
                mPlayer.PlayActAudio(exit.mAudio);
            if (exit.mGhost is { } ghost)
                mPlayer.mGhostMgr?.PlayCustom(ghost.gsp);
            if (exit.mScriptCall is { } call)
                mPlayer.ActScriptCall(call, out _);
            _StartActEffect(exit.mEff);
            break;
        }
        nSubActIndex = 0;
    }
}
