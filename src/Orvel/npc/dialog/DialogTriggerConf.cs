namespace Orvel;

/// <summary>The condition under which scripts start a dialog.</summary>
public sealed class DialogTriggerConf
{
    public int dlgidx;
    public int cond;
    public int cond_idx;
    public FunctionParamSet? fps;
}
