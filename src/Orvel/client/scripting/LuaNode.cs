using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Gives its node an instance of a script class, and the references and values that were authored for it.
/// </summary>
public class LuaNode : Component
{
    public enum eValueType
    {
        eInt,
        eFloat,
        eString,
    }

    [Record]
    public struct ControlRef
    {
        public string name = "";
        public Component? ctrl;
        public int flag;
        public string sRelativePathTemp = "";

        public ControlRef() { }
    }

    [Record]
    public struct ValueDef
    {
        public string name = "";
        public eValueType valuetype;
        public string value = "";
        public int flag;

        public ValueDef() { }
    }

    public ControlRef[] arControlRef = [];
    public ValueDef[] arValueDef = [];
    public string sClassName = "";

    [NotData]
    public ScriptRun? mScrObj;

    bool wasAwake;
    bool wasRenewed;

    protected override void OnCreated()
    {
        wasAwake = true;
        _CreateScriptObj();
    }

    /// <summary>
    /// Ends the script instance. The next instance is made only when the node becomes active, because its constructor
    /// may use the node's position or play something.
    /// </summary>
    protected override void OnRenewed()
    {
        _ReleaseScrObj();
        wasRenewed = true;
    }

    /// <summary>Drops all delayed calls, also those that were made while the node was inactive.</summary>
    protected override void OnEnabled()
    {
        if (wasRenewed)
            _CreateScriptObj();
        CancelAllDelayCall();
    }

    protected override void OnStep() => _UpdateDelayCall();

    protected override void OnRemoved() => _ReleaseScrObj();

    public void _CreateScriptObj()
    {
        wasRenewed = false;
        _ReleaseScrObj();
        if (!string.IsNullOrEmpty(sClassName))
            mScrObj = new ScriptRun(sClassName, ScriptUtils.GetParams1(this));
    }

    public bool InitScriptObject(string sClass)
    {
        sClassName = sClass;
        _CreateScriptObj();
        return IsValid();
    }

    public void _ReleaseScrObj()
    {
        if (mScrObj is not { } old)
            return;

        old.CallMember("OnDestroy", ScriptUtils.GetParams0());
        old.Release();
        mScrObj = null;
    }

    public bool IsValid() => mScrObj?.IsValid() == true;

    public LuaTable? GetScriptClass() => mScrObj?.GetTable();

    /// <summary>Writes the authored references and values into a table, usually the instance itself.</summary>
    public void AutoBindRefCtrl(LuaTable? tb)
    {
        if (tb == null)
            return;

        foreach (var control in arControlRef)
            if (control.ctrl.IsAlive())
                tb.Set(control.name, control.ctrl);
        foreach (var def in arValueDef)
            tb.Set(def.name, ValueOf(def));
    }

    static object ValueOf(ValueDef def) =>
        def.valuetype switch
        {
            eValueType.eInt => GameUtils.String2Int(def.value),
            eValueType.eFloat => GameUtils.String2Float(def.value),
            _ => def.value,
        };

    public Node? FindCtrl(string sPath) => Node.Find(sPath);

    public void OnEvent(string sEvent) => OnEventWithParam(sEvent, ScriptUtils.GetParams0());

    /// <summary>Whether the node's next activation makes the script.</summary>
    bool IsScriptDue => !wasAwake || wasRenewed;

    /// <summary>
    /// Calls a member of the script, also while the node is hidden. A script that is only made when the node becomes
    /// active hears the last call of each event then, in their order, and later events after these. If the node is
    /// hidden again before the script has heard all of them, it hears the others right before the next event.
    /// </summary>
    public void OnEventWithParam(string sEvent, object?[] arParams)
    {
        if (string.IsNullOrEmpty(sEvent))
            return;

        while (HasWaiting && !Node.IsLive && !IsScriptDue)
            MakeOldestCall();
        if (IsScriptDue || HasWaiting)
            Keep(sEvent, [.. arParams]);
        if (IsScriptDue || !HasWaiting)
            mScrObj?.CallMember(sEvent, arParams);
    }

    void Keep(string sEvent, object?[] arParams) => WhenLive(sEvent, () => mScrObj?.CallMember(sEvent, arParams));

    public void DelayCall(float fDelay, string sCall, object? param) => mScrObj?.DelayCall(fDelay, sCall, param);

    public void CancelDelayCall(string sCall) => mScrObj?.CancelDelayCall(sCall);

    public void CancelAllDelayCall() => mScrObj?.CancelAllDelayCall();

    public bool IsDoingDelayCall(string? sCall) => mScrObj?.IsDoingDelayCall(sCall) == true;

    public void _UpdateDelayCall() => mScrObj?.Update(Clock.Delta);
}
