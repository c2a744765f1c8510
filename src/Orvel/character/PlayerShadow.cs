namespace Orvel;

/// <summary>The blob below a character: it stays on the ground.</summary>
public sealed class PlayerShadow : Component
{
    protected override void OnLateStep()
    {
        var pos = Node.Position;
        GameSceneEnvironment.SnapToGround(ref pos);
        Node.Position = pos;
    }
}
