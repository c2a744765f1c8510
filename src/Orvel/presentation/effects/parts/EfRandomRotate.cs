namespace Orvel;

/// <summary>Turns an object at random whenever it is shown.</summary>
public sealed class EfRandomRotate : Component
{
    public Vector3 vRot1;
    public Vector3 vRot2;

    protected override void OnEnabled()
    {
        float x = Rng.Range(vRot1.X, vRot2.X);
        float y = Rng.Range(vRot1.Y, vRot2.Y);
        float z = Rng.Range(vRot1.Z, vRot2.Z);
        Node.LocalEuler = new(x, y, z);
    }
}
