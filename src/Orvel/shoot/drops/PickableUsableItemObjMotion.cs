/*
 * Steps an item toward the character's hit position at SPEED units a second. The item calls
 * DoUpdate from its own update, then reads bFinished to complete the pickup.
 */
namespace Orvel;

/// <summary>Moves an item toward a character, for two seconds at most.</summary>
public sealed class PickableUsableItemObjMotion(PickableUsableItemObj owner, PlayerObj to)
{
    const float SPEED = 15;
    const float TIMEOUT = 2;
    const float NearSquared = 1;

    public bool bFinished { get; private set; }
    float fTime;

    public void DoUpdate(float dt)
    {
        if (!to.IsAlive() || bFinished)
            return;

        Vector3 at = owner.GetPos();
        Vector3 goal = to.GetBeHitPos();
        owner.SetPos(Num.Toward(at, goal, SPEED * dt));
        fTime += dt;
        // Measures from the position before this step's move, so arrival is noticed one step
        // later.
        bFinished = Vector3.DistanceSquared(at, goal) < NearSquared || fTime >= TIMEOUT;
    }
}
