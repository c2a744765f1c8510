namespace Orvel;

// How an act switches to another one, and what happens when it is left.
public sealed partial class PlayerActTimeLine
{
    /// <summary>The values of <see cref="PlayerStateSwitchConf.nSkillKeyState"/>.</summary>
    enum KeyState
    {
        Up,
        Down,
        JustPressed,
    }

    /// <summary>
    /// Carries out the first state switch that is due and whose condition is met. Returns whether that switch names an
    /// act, even if the act does not start.
    /// </summary>
    bool _ProcStateSwitch()
    {
        var act = Act;
        foreach (var way in act.arPlayerStateSwitch)
        {
            if (way.TakesInput(Step) && _InputMet(way))
                bStateSwitchInputSucc = true;
            if (!Step.Has(way) || !_ConditionMet(way))
                continue;

            int exitsBefore = exits;
            if (way.nDestStateParam >= 1)
                mStateMgr.SetStateByParam(way.nDestStateParam);
            else if (way.nDestSkillParam >= 1)
                mPlayer.InvokeSkillChain(way.nDestSkillParam, false);
            if (exits != exitsBefore)
                _AnswerPress(way, act.nID);
            if (way.ScriptCall is { } call)
                mPlayer.ActScriptCall(call, out _);
            return way.nDestStateParam >= 1;
        }
        return false;
    }

    /// <summary>
    /// Marks a press as used if it has led to another act. Otherwise the same press would also start the skill of the
    /// button's slot.
    /// </summary>
    void _AnswerPress(PlayerStateSwitchConf way, int actBefore)
    {
        bool asksForPress = way.nSkillKeyState != (int)KeyState.Up && way.vrHitRange.v2 <= 0;
        bool isOwnSkill = way.nSkillType == way.nDestSkillParam; // starting the skill has used up the press
        if (!asksForPress || isOwnSkill)
            return;

        int act = mStateMgr.GetCurActParam();
        // If a held button only repeats the act, it may still start the slot's next skill. AnswerPress then takes 0.
        bool goesRound = act == actBefore && way.nSkillKeyState == (int)KeyState.Down;
        mPlayer.mBattleSkills?.GetChainByIndex(way.nSkillType)?.AnswerPress(goesRound ? 0 : act);
    }

    /// <summary>
    /// Whether the hit or the input that the switch asks for has come. A switch that asks for a hit ignores the input.
    /// </summary>
    bool _ConditionMet(PlayerStateSwitchConf way)
    {
        if (way.vrHitRange.v2 > 0)
            return _HitWithin(way.vrHitRange);

        bool needsInput = way.nSkillType != 0 || way.eMoveInput != ePlayerStateSwitchMoveKeyType.none;
        return bStateSwitchInputSucc || !needsInput;
    }

    bool _InputMet(PlayerStateSwitchConf way)
    {
        if (mPlayer.mInput is not { } input)
            return false;
        if (way.nSkillType == 0)
            return way.eMoveInput == ePlayerStateSwitchMoveKeyType.any && input.HaveDirInput();

        return (KeyState)way.nSkillKeyState switch
        {
            KeyState.Up => !input.AttackKeyDown(way.nSkillType),
            KeyState.Down => input.AttackKeyDown(way.nSkillType),
            KeyState.JustPressed => input.AttackKeyJustPressed(way.nSkillType),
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

    /// <summary>
    /// Called when the state is left. Carries out the first entry of <see cref="PlayerActConf.arExitConf"/> that
    /// applies at this frame and to the next act.
    /// </summary>
    public void OnOwnerStateExit(PlayerStateStartParam next)
    {
        exits++;
        // Otherwise the rest of the motion would be carried out when the character next enters this state.
        if (next.nState != (int)mOwnerState.eState)
            mScriptMotion = null;
        if (mConf == null)
            return;

        foreach (var exit in Act.arExitConf)
        {
            if (!Step.Has(exit))
                continue;
            bool allowed = exit.mapAllowStateParams?.Contains(next.nStateParam) ?? true;
            bool barred = exit.mapDisallowStateParams?.Contains(next.nStateParam) ?? false;
            if (!allowed || barred)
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
