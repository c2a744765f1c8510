namespace Orvel;

/// <summary>
/// One instruction as the stage has it: its kind, and up to eight texts that the kind makes sense of.
/// </summary>
[Record]
public sealed class BLLInstruction
{
    public const int MAX_PARAM = 8;

    public eBLLInstructionType eType;

    /// <summary>The parameters, as <see cref="eBLLInstructionType"/> lists them.</summary>
    public string[] arParams = ["", "", "", "", "", "", "", ""];

    /// <summary>Its place in the list.</summary>
    public int nLine { get; private set; }
    public bool bIsEnded { get; private set; }
    public BLLInstructionComp? mParent { get; private set; }
    BLLInstruction_Implement? _Imp;
    bool isStarted;

    /// <summary>The parameter at that place from 0; empty when the stage names fewer.</summary>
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
        bIsEnded = isStarted = false;
    }

    public void DoStart()
    {
        bIsEnded = false;
        isStarted = true;
        _Imp?.DoStart();
    }

    public void DoUpdate(float fDeltaTime)
    {
        if (!bIsEnded && _Imp?.DoUpdate(fDeltaTime) != false)
            DoEnd();
    }

    public void DoEnd()
    {
        _Imp?.DoEnd();
        bIsEnded = true;
    }

    /// <summary>The stage goes, or the trigger is switched off: nothing may be left behind.</summary>
    public void OnDisable()
    {
        if (isStarted && !bIsEnded)
            _Imp?.DoEnd();
        bIsEnded = true;
        _Imp?.OnDisable();
    }

    /// <summary>For the search of a stage tool; empty for a kind that it does not describe.</summary>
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
