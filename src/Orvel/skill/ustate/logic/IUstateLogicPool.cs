namespace Orvel;

/// <summary>The pool of one kind of logic. Also says what the kind affects.</summary>
public interface IUstateLogicPool
{
    /// <summary>The kind adds to <see cref="PlayerUstateAttr"/>.</summary>
    bool bAttrCalc { get; }

    /// <summary>The kind resists other ustates.</summary>
    bool bUResist { get; }

    /// <summary>The kind reacts to hits on its character.</summary>
    bool bBehitProc { get; }

    /// <summary>The kind changes hits by its character.</summary>
    bool bHitProc { get; }

    UstateLogic CreateLogic();
    void ReleaseLogic(UstateLogic logic);
}
