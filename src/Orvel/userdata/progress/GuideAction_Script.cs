namespace Orvel;

/// <summary>Runs a piece of script.</summary>
public sealed class GuideAction_Script(string script) : GuideAction
{
    readonly string sScript = script;

    public override void UpdateFirst() => ScriptMgr.Instance.ScriptDoString(sScript, out _);
}
