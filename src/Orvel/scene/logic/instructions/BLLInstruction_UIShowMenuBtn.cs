namespace Orvel;

/// <summary>Shows or hides the menu button.</summary>
public sealed class BLLInstruction_UIShowMenuBtn : BLLInstruction_Implement
{
    public override void DoStart() =>
        Battle?.mUIBattle?.mLuaUIBattle?.OnEventWithParam("ShowMenuBtn", ScriptUtils.GetParams1(Flag(0)));
}
