namespace Orvel;

/// <summary>Makes a zone that raises a scene event when its target comes in.</summary>
public sealed class BLLInstruction_CreateSceneZone : BLLInstruction_Implement
{
    public override void DoStart()
    {
        var fps = Params(5);
        var zone = Battle?.CreateSceneZone(
            Place(1),
            new(Float(2), 1, Float(3)),
            Text(4),
            fps.SafeI("ev", 0),
            fps.SafeI("evparam", 0),
            fps
        );
        if (zone.IsAlive())
            zone.Node.Name = Text(0);
    }
}
