namespace Orvel;

/// <summary>
/// The instructions of a trigger. They run one after the other; those that need no time run in the same frame.
/// </summary>
public sealed class BLLInstructionComp : Component
{
    public enum eStatus
    {
        none,
        active,
        end,
    }

    /// <summary>For stage editors; the client neither sets nor reads it.</summary>
    public eStatus stat;

    public List<BLLInstruction> lstInstruction = [];

    public int nCurInstruIndex { get; private set; }

    /// <summary>The container in which its trigger is registered.</summary>
    internal BLLContainer? Container;
    bool isAborted;

    /// <summary>
    /// True after <see cref="Abort"/>, and once the battle has been left: no further instruction starts, and the list
    /// does not end its trigger.
    /// </summary>
    public bool IsAborted => isAborted || Container is { IsOver: true };
    public bool IsEnded => lstInstruction.Count == 0 || lstInstruction[^1].bIsEnded;

    /// <summary>Prepares the instructions, which have no effect without this. Does nothing outside a battle.</summary>
    public void DoAwake()
    {
        if (Container?.Battle == null)
            return;

        for (int i = 0; i < lstInstruction.Count; i++)
            lstInstruction[i].OnLoadDone(this);
    }

    public void DoStart(BLLTrigger parent)
    {
        isAborted = false;
        for (int i = 0; i < lstInstruction.Count; i++)
            lstInstruction[i].Reset(i);
        _StartInstru(0);
    }

    public BLLInstruction? _StartInstru(int index)
    {
        nCurInstruIndex = index;
        var instruction = _GetInstr(index);
        instruction?.DoStart();
        return instruction;
    }

    public BLLInstruction? _GetInstr(int index) => index < lstInstruction.Count ? lstInstruction[index] : null;

    public void DoUpdate(float ftime)
    {
        if (IsEnded)
            return;

        var instruction = _GetInstr(nCurInstruIndex);
        while (instruction != null)
        {
            instruction.DoUpdate(ftime);
            if (IsAborted || !instruction.bIsEnded)
                return;

            ftime = 0;
            instruction = _StartInstru(nCurInstruIndex + 1);
        }
    }

    public void Abort()
    {
        isAborted = true;
        Abandon();
    }

    /// <summary>Notifies the current instruction, if it runs, that its list is stopped or restarted.</summary>
    internal void Abandon() => _GetInstr(nCurInstruIndex)?.Abandon();

    /// <summary>Each instruction with the label of its line, for the search in a stage editor.</summary>
    public List<KeyValuePair<string, BLLInstruction>> GetSearchableLines() =>
        [.. lstInstruction.Select((one, line) => KeyValuePair.Create($"{line}行", one))];

    protected override void OnDisabled()
    {
        for (int i = 0; i < lstInstruction.Count; i++)
            lstInstruction[i].OnDisable();
    }
}
