namespace Orvel;

/// <summary>Makes the logics of one kind, takes them back for the next state, and tells what the kind has to do with.</summary>
public interface IUstateLogicPool
{
    /// <summary>The character's attributes, its resistances, being hit, and hitting.</summary>
    bool bAttrCalc { get; }
    bool bUResist { get; }
    bool bBehitProc { get; }
    bool bHitProc { get; }

    UstateLogic CreateLogic();
    void ReleaseLogic(UstateLogic logic);
}
