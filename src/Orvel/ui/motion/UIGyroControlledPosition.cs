namespace Orvel;

/// <summary>Shifts and turns a node as the device is tilted, within the bounds of its curves.</summary>
public sealed class UIGyroControlledPosition : Component
{
    public Node? trNode;

    /// <summary>Where the node rests.</summary>
    [NotData]
    public Vector3 vOriLocalPos;

    /// <summary>The node's rotation at rest, in degrees.</summary>
    [NotData]
    public Vector3 vOriLocalRot;
    public Vector2 vAffectScale = new(0.1f);

    /// <summary>
    /// How far the node turns about the x axis at each tilt from -1 to 1. The three curves below also depend on the
    /// tilt.
    /// </summary>
    public Curve cvRotX = new();
    public Curve cvRotY = new();
    public Curve cvPosX = new();
    public Curve cvPosY = new();

    [NotData]
    public Vector2 vGyroRotAccumulate;

    Sway sway;

    protected override void OnCreated()
    {
        if (trNode.IsAlive())
        {
            vOriLocalRot = trNode.LocalEuler;
            vOriLocalPos = trNode.LocalPosition;
            sway.Put(trNode, ref vOriLocalPos, default);
        }
    }

    protected override void OnStep()
    {
        if (!trNode.IsAlive())
            return;

        var tilt = vGyroRotAccumulate + SceneInput.Instance.GetGyro() * vAffectScale;
        tilt = Vector2.Clamp(tilt, -Vector2.One, Vector2.One);
        vGyroRotAccumulate = tilt;
        trNode.LocalEuler = vOriLocalRot + new Vector3(cvRotX.At(tilt.X), cvRotY.At(tilt.Y), 0);
        // Tilting about the y axis shifts the node sideways, tilting about the x axis up and down.
        sway.Put(trNode, ref vOriLocalPos, new(cvPosX.At(tilt.Y), cvPosY.At(tilt.X), 0));
    }

    /// <summary>For authors: takes the bounds from the children "min" and "max".</summary>
    public void AutoFillAnimationCurveWithMinMaxCamera()
    {
        if (Node.Find("min") is not { } min || Node.Find("max") is not { } max)
            return;

        cvPosX = Through(max.LocalPosition.X, min.LocalPosition.X);
        cvPosY = Through(max.LocalPosition.Y, min.LocalPosition.Y);
        cvRotX = Through(Signed(max.LocalEuler.X), Signed(min.LocalEuler.X));
        cvRotY = Through(Signed(max.LocalEuler.Y), Signed(min.LocalEuler.Y));
        min.Active = max.Active = false;
    }

    static Curve Through(float first, float last)
    {
        var curve = new Curve(new CurveKey(-1, first), new(0, 0), new(1, last));
        curve.Smooth(1);
        return curve;
    }

    static float Signed(float angle) => angle >= 180 ? angle - 360 : angle;
}
