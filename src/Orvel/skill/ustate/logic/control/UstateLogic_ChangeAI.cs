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

        if (ParamS("Mode") == "Append")
            name = Player.sDefaultAIName + name;
        Player.mLentAI.Hold(this, name);
        Player.StartAI(name);
    }

    /// <summary>
    /// Hands over to the AI of another ustate if there is one, else to the default. A dead character gets none.
    /// </summary>
    public override void Finish()
    {
        bool otherLeads = Player.mLentAI.IsHeld && !Player.mLentAI.IsLatest(this);
        TakeBack();
        if (!otherLeads && !Player.IsHPZero)
            Player.StartAI(Player.mLentAI.ValueOr(Player.sDefaultAIName));
    }

    public override void TakeBack() => Player.mLentAI.Release(this);
}
