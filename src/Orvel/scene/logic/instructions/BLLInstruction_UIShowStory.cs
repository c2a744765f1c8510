namespace Orvel;

/// <summary>Hides the controls for a story scene, or shows them again.</summary>
public sealed class BLLInstruction_UIShowStory : BLLInstruction_Implement
{
    public override void DoStart() =>
        Battle?.mUIBattle?.mLuaUIBattle?.OnEventWithParam("ShowUIStory", ScriptUtils.GetParams2(Flag(0), Params(1)));
}
