/*
 * Walks in a straight line to a fixed ground point, using the way measured in the first update to
 * tell when the point is reached or passed.
 */
namespace Orvel;

/// <summary>Walks to a position. Also ends when the character has passed it.</summary>
public sealed class AIAction_MoveToPoint : AIMoveAction<AIAction_MoveToPoint>
{
    public float fDestx;
    public float fDestz;
    Vector2 vOriDelta;

    public static AIAction_MoveToPoint CreateNew(float fx, float fz, float fTimeOut)
    {
        var made = Take();
        made.fDestx = fx;
        made.fDestz = fz;
        made.fTimeOut = fTimeOut;
        made.bEnded = false;
        return made;
    }

    Vector2 Rest => new Vector2(fDestx, fDestz) - mPlayer!.GroundPos();

    public override void UpdateFirst()
    {
        if (mPlayer.IsAlive())
            vOriDelta = Rest;
    }

    protected override void Steer(PlayerObj player, PlayerInput input, float dt)
    {
        var rest = Rest;
        // The dot product turns negative once the point is passed. The margin applies to the
        // product, not to the distance: a walk of 4 units stops 0.05 before the point (4 * 0.05 =
        // 0.2).
        if (IsLate || Vector2.Dot(rest, vOriDelta) <= fAIMoveMargin)
            End();
        else
            input.SteerTo(rest);
    }
}
