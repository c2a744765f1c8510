namespace Orvel;

/// <summary>Another AI leads the character.</summary>
public sealed class UstateLogic_ChangeAI : UstateLogic
{
    public override void Start()
    {
        string name = ParamS("AI");
        if (name == "")
            name = mOwner.mStartParam.fps?.GetS("AI") ?? "";
        if (name == "")
            return;

        Player.StartAI(ParamS("Mode") == "Append" ? Player.sDefaultAIName + name : name);
    }

    /// <summary>The dead need none.</summary>
    public override void Finish()
    {
        if (!Player.IsHPZero)
            Player.StartAIDefault();
    }
}
