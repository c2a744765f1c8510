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
    /// The AI that another ustate gives goes on, or leads again; without one the default does. The dead need none.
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
