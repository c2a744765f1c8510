namespace Orvel;

/// <summary>One instruction in the data of a stage: its kind, and up to eight parameters as text.</summary>
[Record]
public sealed class BLLInstruction
{
    public const int MAX_PARAM = 8;

    public eBLLInstructionType eType;

    /// <summary>The parameters, as <see cref="eBLLInstructionType"/> lists them.</summary>
    public string[] arParams = ["", "", "", "", "", "", "", ""];

    /// <summary>The index of the instruction in its trigger's list.</summary>
    public int nLine { get; private set; }
    public bool bIsEnded { get; private set; }
    public BLLInstructionComp? mParent { get; private set; }
    BLLInstruction_Implement? _Imp;
    bool isStarted;

    /// <summary>The parameter with that index; empty when the stage gives fewer.</summary>
    public string Param(int i) => (uint)i < (uint)arParams.Length ? arParams[i] ?? "" : "";

    public void OnLoadDone(BLLInstructionComp parent)
    {
        mParent = parent;
        _Imp = BLLInstruction_Implement.Create(this);
        _Imp?.OnLoadDone(this);
    }

    public void Reset(int nOrder)
    {
        nLine = nOrder;
        bIsEnded = false;
        isStarted = false;
        _Imp?.OnListStart();
    }

    public void DoStart()
    {
        bIsEnded = false;
        isStarted = true;
        _Imp?.DoStart();
    }

    public void DoUpdate(float fDeltaTime)
    {
        if (bIsEnded)
            return;

        bool isDone = _Imp?.DoUpdate(fDeltaTime) ?? true;
        if (isDone)
            DoEnd();
    }

    public void DoEnd()
    {
        _Imp?.DoEnd();
        bIsEnded = true;
    }

    internal void Abandon()
    {
        if (isStarted && !bIsEnded)
            _Imp?.OnAbandoned();
    }

    /// <summary>
    /// Called when the trigger's node becomes inactive or is destroyed. Ends the instruction if it is running, and
    /// calls <see cref="BLLInstruction_Implement.OnDisable"/>.
    /// </summary>
    public void OnDisable()
    {
        if (isStarted && !bIsEnded)
            _Imp?.DoEnd();
        bIsEnded = true;
        _Imp?.OnDisable();
    }

    /// <summary>
    /// The menu entry and the parameters in one text, which a stage editor can search. Empty for a kind without a
    /// description.
    /// </summary>
    public string GetSearchableContent() =>
        BLLInstructionStatic.FindByEnumValue((int)eType) is { } desc
            ? desc.sMenuEntry + string.Concat(arParams.Select(text => text + ","))
            : "";

    public BLLInstruction Clone() =>
        new()
        {
            eType = eType,
            arParams = [.. arParams],
            mParent = mParent,
        };
}
