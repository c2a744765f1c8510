namespace Orvel;

/// <summary>
/// A script object with delayed calls. They only run if the owner calls <see cref="Update"/> every frame.
/// </summary>
public class ScriptRun : ScriptObject
{
    public const int DCALL_NEW = 0;
    public const int DCALL_WAIT = 1;
    public const int DCALL_CALLED = 2;

    public sealed class DelayCallScript
    {
        public float fDelay;
        public string sCall = "";
        public object? param;
        public int nStatus;
    }

    public readonly List<DelayCallScript> qDelayCall = [];

    /// <summary>
    /// The record of a finished call, kept to be used again: a script that polls makes delayed calls all the time.
    /// </summary>
    DelayCallScript? spare;

    public ScriptRun() { }

    public ScriptRun(string sClass)
        : base(sClass) { }

    public ScriptRun(string sClass, object?[] arParams)
        : base(sClass, arParams) { }

    /// <summary>
    /// Makes the script's instance, and passes this object and the parameters to it. False if the class makes none.
    /// </summary>
    public bool ContructAsBattleLogic(string sClass, FunctionParamSet? fps)
    {
        _Construct(sClass, ScriptUtils.GetParams2(this, fps));
        return tbInst != null;
    }

    public void DelayCall(float fDelay, string sCall, object? param)
    {
        var call = spare ?? new();
        spare = null;
        call.fDelay = fDelay;
        call.sCall = sCall;
        call.param = param;
        call.nStatus = DCALL_NEW;
        qDelayCall.Add(call);
    }

    public void CancelDelayCall(string sCall)
    {
        for (int i = qDelayCall.Count - 1; i >= 0; i--)
            if (qDelayCall[i].sCall == sCall)
                qDelayCall.RemoveAt(i);
    }

    public void CancelAllDelayCall() => qDelayCall.Clear();

    /// <summary>
    /// Whether a delayed call of that name waits or is being made. Without a name, any delayed call counts.
    /// </summary>
    public bool IsDoingDelayCall(string? sCall)
    {
        if (string.IsNullOrEmpty(sCall))
            return qDelayCall.Count > 0;

        for (int i = 0; i < qDelayCall.Count; i++)
            if (qDelayCall[i].sCall == sCall)
                return true;
        return false;
    }

    public void Update(float fTime)
    {
        if (qDelayCall.Count > 0)
            _UpdateDelayCall(fTime);
    }

    /// <summary>
    /// Makes the calls that are due. The delay of a new call begins to count down in its second update.
    /// </summary>
    void _UpdateDelayCall(float fTime)
    {
        foreach (var call in qDelayCall.WalkWithNewcomers())
        {
            if (call.nStatus == DCALL_NEW)
                call.nStatus = DCALL_WAIT;
            else if (call.nStatus == DCALL_WAIT)
                CountDown(call, fTime);
        }
        for (int i = qDelayCall.Count - 1; i >= 0; i--)
        {
            if (qDelayCall[i].nStatus != DCALL_CALLED)
                continue;

            spare = qDelayCall[i];
            spare.param = null;
            qDelayCall.RemoveAt(i);
        }
    }

    void CountDown(DelayCallScript call, float fTime)
    {
        call.fDelay -= fTime;
        if (call.fDelay > 0)
            return;

        call.nStatus = DCALL_CALLED; // set first, so that the call is made only once, whatever it does
        CallMember(call.sCall, ScriptUtils.GetParams1(call.param));
    }
}
