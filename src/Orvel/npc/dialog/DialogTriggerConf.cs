namespace Orvel;

/// <summary>When scripts start a dialog by themselves.</summary>
public sealed class DialogTriggerConf
{
    public int dlgidx;
    public int cond;
    public int cond_idx;
    public FunctionParamSet? fps;
}
