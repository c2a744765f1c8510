namespace Orvel;

/// <summary>Turns the screen over to a story, or back to the battle.</summary>
public sealed class BLLInstruction_UIShowStory : BLLInstruction_Implement
{
    public override void DoStart() =>
        Battle?.mUIBattle?.mLuaUIBattle?.OnEventWithParam("ShowUIStory", ScriptUtils.GetParams2(Flag(0), Params(1)));
}
