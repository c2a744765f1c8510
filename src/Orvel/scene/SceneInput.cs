namespace Orvel;

/// <summary>The motion sensor of the device.</summary>
public sealed class SceneInput : Singleton<SceneInput>
{
    /// <summary>The rate of its turn about the x and y axes.</summary>
    public Vector2 GetGyro() => Input.Gyro;
}
