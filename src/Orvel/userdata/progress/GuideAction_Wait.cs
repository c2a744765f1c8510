namespace Orvel;

/// <summary>Lets so many seconds pass.</summary>
public sealed class GuideAction_Wait(float time) : GuideAction
{
    readonly float mfWait = time;

    public override bool IsEnd() => mfActionTimer > mfWait;
}
