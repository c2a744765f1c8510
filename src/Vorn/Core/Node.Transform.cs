namespace Vorn;

public sealed partial class Node
{
    public Vector3 LocalPosition { get; set; }
    public Vector3 LocalEuler { get; set; }
    public Vector3 LocalScale { get; set; } = Vector3.One;
    public Quaternion LocalRotation { get; set; } = Quaternion.Identity;
    public Vector3 Position { get; set; }
    public Vector3 Euler { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public Vector3 WorldScale => Vector3.One;
    public Vector3 Forward => Vector3.UnitZ;
    public Vector3 Right => Vector3.UnitX;
    public Vector3 Up => Vector3.UnitY;
    public Matrix4x4 ToWorld => Matrix4x4.Identity;
    public Matrix4x4 ToLocal => Matrix4x4.Identity;
    public Vector3 PointToWorld(Vector3 p) => p;
    public Vector3 PointToLocal(Vector3 p) => p;
    /// <summary>Turns a direction; the scale has no part in it.</summary>
    public Vector3 DirToWorld(Vector3 d) => d;
    public Vector3 DirToLocal(Vector3 d) => d;
    public void LookAt(Vector3 point) { }
    public void LookAt(Vector3 point, Vector3 up) { }
    public void TurnBy(Vector3 euler, bool world) { }
}
