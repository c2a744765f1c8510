namespace Orvel;

/// <summary>Turns an object to one of several angles whenever it is shown.</summary>
public sealed class EfRandomPositionInList : Component
{
    public enum eAxis
    {
        x,
        y,
        z,
    }

    public eAxis mAxis;
    public float[] arAngles = [];

    protected override void OnEnabled()
    {
        if (arAngles.Length == 0)
            return;

        float angle = arAngles[Rng.Range(0, arAngles.Length)];
        Node.LocalEuler = mAxis switch
        {
            eAxis.x => new(angle, 0, 0),
            eAxis.y => new(0, angle, 0),
            _ => new(0, 0, angle),
        };
    }
}
