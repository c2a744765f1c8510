namespace Orvel;

/// <summary>
/// Waits for a condition in the battle, then runs the <see cref="BLLInstructionComp"/> on its node. It is known by the
/// node's name.
/// </summary>
public sealed partial class BLLTrigger : Component
{
    /// <summary>Seconds between two checks of the condition.</summary>
    public float fCheckInterval = 0.1f;
    public eBLLTriggerType eTriggerType = eBLLTriggerType.scene_event;

    /// <summary>
    /// The <see cref="ClientDef.SceneEvent"/> that <see cref="eBLLTriggerType.scene_event"/> waits for.
    /// </summary>
    public int eSceneEvent = (int)ClientDef.SceneEvent.EVENT_SCENE_START;

    /// <summary>The parameter that the awaited event must have, such as a serial or a group.</summary>
    public int nSceneEventParam;

    /// <summary>The name of a trigger or a zone, or Lua source: see <see cref="eBLLTriggerType"/>.</summary>
    public string sParams = "";

    /// <summary>A serial, a group, a way point or a section: see <see cref="eBLLTriggerType"/>.</summary>
    public int nID;

    /// <summary>The lower bound of an HP fraction or of the size of a group.</summary>
    public float fValueMin;

    /// <summary>The upper bound that goes with <see cref="fValueMin"/>.</summary>
    public float fValueMax = 1;

    /// <summary>A note of the stage's author; the game does not read it.</summary>
    public string sComment = "";

    public eBLLTriggerStatus eStatus { get; private set; }
    public BLLInstructionComp? mInstru => Node.Get<BLLInstructionComp>();

    /// <summary>Whether the trigger runs its instructions or has ended.</summary>
    public bool bTriggered => eStatus is eBLLTriggerStatus.execute or eBLLTriggerStatus.ended;

    BLLContainer? mParent;
    float fLastCheckEllaps;

    /// <summary>True while one of the trigger's own instructions is on the call stack.</summary>
    bool isRunning;

    /// <summary>
    /// Whether the trigger was started again by its own instructions. They then restart in the next step.
    /// </summary>
    bool beginsAnew;

    bool IsOver => mParent is { IsOver: true };

    public string GetName() => Node.Name;

    public void DoAwakeInit(BLLContainer parent)
    {
        mParent = parent;
        eStatus = eBLLTriggerStatus.listen;
    }

    public void DoUpdate(float dtime)
    {
        if (IsOver)
            return;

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
        if (!isRunning)
            mInstru?.Abandon(); // the list may be in the middle of an instruction
        eStatus = st;
        beginsAnew = false;
        if (st != eBLLTriggerStatus.execute || IsOver || mInstru is not { } instructions)
            return;

        if (!isRunning)
            Run(instructions, 0, true);
        else
        {
            // Its own instructions start it again. The list cannot run inside itself: it restarts in the next frame.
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
            if (eStatus != eBLLTriggerStatus.execute)
                instructions.Abandon(); // an instruction has changed the status, or failed
        }
    }

    /// <summary>Makes its container the current one, and returns the one to restore afterwards.</summary>
    BLLContainer? Enter()
    {
        var before = BLLContainer.Cur;
        BLLContainer.Cur = mParent;
        return before;
    }

    /// <summary>Ends the trigger and logs the error: what fails once would fail in every frame.</summary>
    void Fail(Exception e)
    {
        eStatus = eBLLTriggerStatus.ended;
        LogMgr.LogError(
            LogMgr.LOG_DEVELOPER,
            $"trigger {GameUtils.GetComponentPathFromRoot(this)}, instruction {mInstru?.nCurInstruIndex}: {e}"
        );
    }

    /// <summary>Has a disabled trigger wait for its condition again. One that has ended stays so.</summary>
    public void EnableTrigger()
    {
        if (eStatus == eBLLTriggerStatus.none)
            eStatus = eBLLTriggerStatus.listen;
    }

    /// <summary>
    /// Stops the trigger from waiting for its condition. Instructions that already run go on, unless
    /// <paramref name="bForceStop"/> is set: that ends the trigger in mid-instruction.
    /// </summary>
    public void DisableTrigger(bool bForceStop)
    {
        if (eStatus == eBLLTriggerStatus.listen)
            eStatus = eBLLTriggerStatus.none;
        else if (eStatus == eBLLTriggerStatus.execute && bForceStop)
        {
            eStatus = eBLLTriggerStatus.ended;
            mInstru?.Abort();
        }
    }

    /// <summary>
    /// Runs the instructions now, whatever the condition. Also works if the trigger was inactive when the stage was
    /// built.
    /// </summary>
    public void _ForceExecute()
    {
        mParent ??= Node.Get<BLLContainer>() ?? Node.Above<BLLContainer>();
        if (mParent == null)
            return;

        mParent._AddRefTrigger(this);
        _TriggerSucc();
    }
}
