namespace Orvel;

/// <summary>Holds an object just above the ground. Where there is none it keeps its height.</summary>
public sealed class EfStayOnGround : Component
{
    public float fMargin = 0.02f;

    protected override void OnLateStep()
    {
        var ground = Node.Position with { Y = float.NaN };
        GameSceneEnvironment.SnapToGround(ref ground);
        if (!float.IsNaN(ground.Y)) Node.Position = ground with { Y = ground.Y + fMargin };
    }
}
