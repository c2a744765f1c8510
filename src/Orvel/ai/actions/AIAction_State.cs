namespace Orvel;

/// <summary>Makes the AI take the decision of a given name.</summary>
public sealed class AIAction_State : AIPooledAction<AIAction_State>
{
    public string mState = "";

    public static AIAction_State CreateNew(string s)
    {
        var made = Take();
        made.mState = s;
        return made;
    }

    public override void UpdateFirst() => mOwner?.CallAIState(mState);
}
