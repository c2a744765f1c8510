namespace Orvel;

/// <summary>Waits for this many seconds.</summary>
public sealed class GuideAction_Wait(float time) : GuideAction
{
    readonly float mfWait = time;

    public override bool IsEnd() => mfActionTimer > mfWait;
}
