namespace Orvel;

/// <summary>For developers: shows whether an object touches the ground.</summary>
public sealed class TestSphereCast : Component
{
    const float Radius = 0.3f;

    public int GroundLayers;

    [NotData]
    public bool bCastHit;

    protected override void OnStep() =>
        bCastHit = Physics.Overlaps(
            Node.Position + new Vector3(0, Radius - ClientSettings.fCharacterGroundMargin, 0),
            Radius,
            GroundLayers
        );
}
