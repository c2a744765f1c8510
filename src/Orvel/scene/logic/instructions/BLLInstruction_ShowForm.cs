namespace Orvel;

/// <summary>Instructions that open a screen by script and wait until it is closed.</summary>
public abstract class BLLInstruction_ShowForm : BLLInstruction_Implement
{
    UIForm? form;

    public override void DoStart() => form = Battle == null ? null : Show() as UIForm;

    public override bool DoUpdate(float fDeltaTime) => Battle == null || !form.IsAlive() || !form.IsLive;

    /// <summary>Opens the screen and returns it.</summary>
    protected abstract object? Show();

    protected static object? Ask(string function, object? parameter)
    {
        ScriptMgr.Instance.ScriptStaticCall(function, ScriptUtils.GetParams1(parameter), out object? shown);
        return shown;
    }

    protected object? AskBattleView(string member, object?[] parameters) =>
        Battle?.mUIBattle?.mLuaUIBattle?.mScrObj?.CallMember(member, parameters) is [var shown, ..] ? shown : null;
}
