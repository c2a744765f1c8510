namespace Orvel;

/// <summary>Waits for something to happen in the fight, then runs the instructions beside it. Its object's name is its own.</summary>
public sealed partial class BLLTrigger : Component
{
    /// <summary>Seconds between two looks at the condition.</summary>
    public float fCheckInterval = 0.1f;
    public eBLLTriggerType eTriggerType = eBLLTriggerType.scene_event;
    public int eSceneEvent = (int)ClientDef.SceneEvent.EVENT_SCENE_START;

    /// <summary>What the event must carry.</summary>
    public int nSceneEventParam;

    /// <summary>A trigger, a zone, or the source of a script, as the condition wants it.</summary>
    public string sParams = "";

    /// <summary>An NPC, a group, a way point or a section, as the condition wants it.</summary>
    public int nID;
    public float fValueMin;
    public float fValueMax = 1;

    /// <summary>For whoever makes the stage.</summary>
    public string sComment = "";

    public eBLLTriggerStatus eStatus { get; private set; }
    public BLLInstructionComp? mInstru => Node.Get<BLLInstructionComp>();
    public bool bTriggered => eStatus is eBLLTriggerStatus.execute or eBLLTriggerStatus.ended;

    BLLContainer? mParent;
    float fLastCheckEllaps;
    bool isRunning;
    bool beginsAnew;

    public string GetName() => Node.Name;

    public void DoAwakeInit(BLLContainer parent)
    {
        mParent = parent;
        eStatus = eBLLTriggerStatus.listen;
    }

    public void DoUpdate(float dtime)
    {
        if (eStatus == eBLLTriggerStatus.execute)
            _UpdateExecute(dtime);
        else if (eStatus == eBLLTriggerStatus.listen)
            _UpdateListen(dtime);
    }

    void _UpdateListen(float dtime)
    {
        fLastCheckEllaps += dtime;
        if (fLastCheckEllaps < fCheckInterval)
            return;

        fLastCheckEllaps = 0;
        var before = Enter();
        try
        {
            if (IsMet())
                _TriggerSucc();
        }
        catch (Exception e)
        {
            Fail(e);
        }
        finally
        {
            BLLContainer.Cur = before;
        }
    }

    void _UpdateExecute(float dtime)
    {
        if (mInstru is not { } instructions)
            return;

        if (beginsAnew)
            Run(instructions, 0, true);
        else
            Run(instructions, dtime, false);
        if (eStatus == eBLLTriggerStatus.execute && !instructions.IsAborted && instructions.IsEnded)
            eStatus = eBLLTriggerStatus.ended;
    }

    public void ChangeStatus(int nStatus) => _ChangeStatus((eBLLTriggerStatus)nStatus);

    public void _TriggerSucc() => _ChangeStatus(eBLLTriggerStatus.execute);

    public void _ChangeStatus(eBLLTriggerStatus st)
    {
        eStatus = st;
        beginsAnew = false;
        if (st != eBLLTriggerStatus.execute || mInstru is not { } instructions)
            return;

        if (!isRunning)
            Run(instructions, 0, true);
        else
        {
            // Its own instructions start it again. The list cannot run inside itself, so that waits for the next frame.
            instructions.Abort();
            beginsAnew = true;
        }
    }

    void Run(BLLInstructionComp instructions, float dtime, bool start)
    {
        var before = Enter();
        isRunning = true;
        beginsAnew = false;
        try
        {
            if (start)
                instructions.DoStart(this);
            instructions.DoUpdate(dtime);
        }
        catch (Exception e)
        {
            Fail(e);
        }
        finally
        {
            isRunning = false;
            BLLContainer.Cur = before;
        }
    }

    BLLContainer? Enter()
    {
        var before = BLLContainer.Cur;
        BLLContainer.Cur = mParent;
        return before;
    }

    /// <summary>What fails once would fail in every frame.</summary>
    void Fail(Exception e)
    {
        eStatus = eBLLTriggerStatus.ended;
        LogMgr.LogError(
            LogMgr.LOG_DEVELOPER,
            $"trigger {GameUtils.GetComponentPathFromRoot(this)}, instruction {mInstru?.nCurInstruIndex}: {e}"
        );
    }

    public void EnableTrigger()
    {
        if (eStatus == eBLLTriggerStatus.none)
            eStatus = eBLLTriggerStatus.listen;
    }

    /// <summary>By force also when it is at work; the instruction that runs is left as it is.</summary>
    public void DisableTrigger(bool bForceStop)
    {
        if (eStatus == eBLLTriggerStatus.listen)
            eStatus = eBLLTriggerStatus.none;
        else if (eStatus == eBLLTriggerStatus.execute && bForceStop)
            eStatus = eBLLTriggerStatus.ended;
    }

    /// <summary>Also runs a trigger that was off when the stage was built.</summary>
    public void _ForceExecute()
    {
        mParent ??= Node.Get<BLLContainer>() ?? Node.Above<BLLContainer>();
        if (mParent == null)
            return;

        mParent._AddRefTrigger(this);
        _TriggerSucc();
    }
}
