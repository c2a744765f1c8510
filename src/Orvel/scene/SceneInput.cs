namespace Orvel;

/// <summary>The motion sensor of the device.</summary>
public sealed class SceneInput : Singleton<SceneInput>
{
    /// <summary>How fast the device turns about its x and y axes; always zero on a desktop.</summary>
    public Vector2 GetGyro() => Input.Gyro;
}
