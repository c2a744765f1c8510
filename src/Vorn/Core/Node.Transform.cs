namespace Vorn;

// Placement. The world matrix is calculated at the first read after a change. Until then the node is stale, and so are
// all nodes below it: a change need not go on below a node that is stale already.
public sealed partial class Node
{
    Vector3 localPosition;
    Vector3 localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 toWorld = Matrix4x4.Identity;
    Quaternion worldRotation = Quaternion.Identity;
    bool stale = true;

    /// <summary>
    /// Counts how often the world placement was calculated. It is up to date only after <see cref="ToWorld"/> has been
    /// read.
    /// </summary>
    internal int PlacedCount { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (Destroyed)
                return;

            localPosition = value;
            Touch();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (Destroyed)
                return;

            localRotation = value;
            Touch();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (Destroyed)
                return;

            localScale = value;
            Touch();
        }
    }

    /// <summary>Degrees. Reading gives angles from 0 up to 360.</summary>
    public Vector3 LocalEuler
    {
        get => Num.ToEuler(localRotation);
        set => LocalRotation = Num.Euler(value);
    }

    public Vector3 Position
    {
        get => parent is null ? localPosition : ToWorld.Translation;
        set => LocalPosition = parent is null ? value : parent.PointToLocal(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Place();
            return worldRotation;
        }
        set =>
            LocalRotation = parent is null
                ? value
                : Quaternion.Normalize(Quaternion.Conjugate(parent.Rotation) * value);
    }

    public Vector3 Euler
    {
        get => Num.ToEuler(Rotation);
        set => Rotation = Num.Euler(value);
    }

    /// <summary>Exact unless a turned node stands below one with unequal scales.</summary>
    public Vector3 WorldScale
    {
        get
        {
            if (parent is null)
                return localScale;

            var unturned = ToWorld * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(worldRotation));
            return new(unturned.M11, unturned.M22, unturned.M33);
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Matrix4x4 ToWorld
    {
        get
        {
            Place();
            return toWorld;
        }
    }

    /// <summary>The inverse of <see cref="ToWorld"/>; all zero if a scale of 0 makes it impossible.</summary>
    public Matrix4x4 ToLocal => Matrix4x4.Invert(ToWorld, out var back) ? back : default;

    public Vector3 PointToWorld(Vector3 p) => Vector3.Transform(p, ToWorld);

    public Vector3 PointToLocal(Vector3 p) => Vector3.Transform(p, ToLocal);

    /// <summary>Rotates a direction; the scale is ignored.</summary>
    public Vector3 DirToWorld(Vector3 d) => Vector3.Transform(d, Rotation);

    public Vector3 DirToLocal(Vector3 d) => Vector3.Transform(d, Quaternion.Conjugate(Rotation));

    public void LookAt(Vector3 point) => LookAt(point, Vector3.UnitY);

    /// <summary>Keeps the rotation if the point is the node's own position.</summary>
    public void LookAt(Vector3 point, Vector3 up)
    {
        var way = point - Position;
        if (Num.Unit(way) != Vector3.Zero)
            Rotation = Num.LookRotation(way, up);
    }

    /// <summary>Turns about the world's axes, or about the node's own.</summary>
    public void TurnBy(Vector3 euler, bool world)
    {
        var turn = Num.Euler(euler);
        if (world)
            Rotation = Quaternion.Normalize(turn * Rotation);
        else
            LocalRotation = Quaternion.Normalize(localRotation * turn);
    }

    /// <summary>Sets the whole local placement at once.</summary>
    internal void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        if (Destroyed)
            return;

        localPosition = position;
        localRotation = rotation;
        localScale = scale;
        Touch();
    }

    void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        var above = parent?.WorldScale ?? Vector3.One;
        LocalScale = new(Divide(scale.X, above.X), Divide(scale.Y, above.Y), Divide(scale.Z, above.Z));
    }

    static float Divide(float a, float b) => b == 0 ? 0 : a / b;

    /// <summary>Marks the world placement of this node and of all below as out of date.</summary>
    void Touch()
    {
        if (stale)
            return;

        stale = true;
        for (int i = 0; i < children.Count; i++)
            children[i].Touch();
    }

    /// <summary>Calculates the world placement if it is out of date.</summary>
    void Place()
    {
        if (!stale)
            return;

        stale = false;
        PlacedCount++;
        toWorld = Matrix4x4.CreateFromQuaternion(localRotation);
        toWorld.X *= localScale.X;
        toWorld.Y *= localScale.Y;
        toWorld.Z *= localScale.Z;
        toWorld.Translation = localPosition;
        worldRotation = localRotation;
        if (parent is null)
            return;

        toWorld *= parent.ToWorld;
        worldRotation = parent.worldRotation * localRotation;
    }
}
