namespace Orvel;

/// <summary>A round obstacle.</summary>
public sealed class GameCylinderBlocker : GameSceneBlocker
{
    public float fRadius = 0.1f;

    /// <summary>
    /// Moves an overlapping circle out of the obstacle, away from its centre. A circle exactly at the centre moves
    /// along +x.
    /// </summary>
    public override bool PushCalc(Vector2 vpos, Vector2 vpos_last, float rad, out Vector2 vout)
    {
        const float gap = 0.1f;
        vout = vpos;
        var away = vpos - Center;
        float reach = fRadius + rad;
        float distance = away.Length();
        if (distance >= reach)
            return false;

        vout += (distance > 0 ? away / distance : Vector2.UnitX) * (reach - distance + gap);
        return true;
    }
}
