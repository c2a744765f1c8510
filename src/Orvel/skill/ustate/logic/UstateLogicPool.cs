namespace Orvel;

/// <summary>
/// The pool of one kind of logic. <paramref name="capabilities"/> says what the kind affects, in the words "attrc",
/// "uresist", "behit" and "dohit"; see the properties.
/// </summary>
public sealed class UstateLogicPool<T>(string capabilities) : IUstateLogicPool
    where T : UstateLogic, new()
{
    readonly Stack<T> lstCache = [];

    public bool bAttrCalc { get; } = capabilities.Contains("attrc");
    public bool bUResist { get; } = capabilities.Contains("uresist");
    public bool bBehitProc { get; } = capabilities.Contains("behit");
    public bool bHitProc { get; } = capabilities.Contains("dohit");

    public UstateLogic CreateLogic() => lstCache.TryPop(out var logic) ? logic : new T();

    public void ReleaseLogic(UstateLogic logic)
    {
        if (logic is not T own)
            return;

        own.Forget();
        lstCache.Push(own);
    }
}
