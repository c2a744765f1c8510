namespace Orvel;

/// <summary>For developers: a box with the size of the solid on its node. It logs when it meets another box.</summary>
public sealed class TestCollisionBox : GameColliderBox
{
    protected override void OnStep()
    {
        if (Node.Get<BoxSolid>() is { } solid)
            SetMinMax(solid.Center - solid.Size * 0.5f, solid.Center + solid.Size * 0.5f);
    }

    public override void OnCustomTriggerEnter(GameColliderBox other)
    {
        base.OnCustomTriggerEnter(other);
        Report.Info("asdfasfd");
    }
}
