namespace Orvel;

/// <summary>Holds its node just above the ground. Where there is no ground, the node keeps its height.</summary>
public sealed class EfStayOnGround : Component
{
    public float fMargin = 0.02f;

    protected override void OnLateStep()
    {
        var at = Node.Position;
        float ground = GameSceneEnvironment.CalcGroundY(at.X, at.Z, float.NaN);
        if (!float.IsNaN(ground))
            Node.Position = at with { Y = ground + fMargin };
    }
}
