namespace Vorn;

public enum ClearKind { Color, Depth, Nothing }

/// <summary>Looks at a scene. Screen points start at the lower left, in units of 1/1080 of the window height.</summary>
public sealed class Camera : Component
{
    public static Camera? Main => null;
    [Data] public bool IsMain { get; set; }
    public static void All(List<Camera> into) { }
    [Data] public float Fov { get; set; } = 60f;
    [Data] public float OrthoSize { get; set; } = 5f;
    [Data] public float Near { get; set; } = 0.3f;
    [Data] public float Far { get; set; } = 1000f;
    [Data] public float Depth { get; set; }
    [Data] public bool Ortho { get; set; }
    [Data] public int Mask { get; set; } = -1;
    /// <summary>Layers by name; set in object trees in place of the mask.</summary>
    [Data] public string[] MaskLayers { get; set; } = [];
    [Data] public ClearKind Clear { get; set; }
    [Data] public Color Background { get; set; } = Color.Black;
    [Data] public RenderTexture? Target { get; set; }
    /// <summary>Follows the target until it is set; 0 gives it back.</summary>
    public float Aspect { get; set; }
    public Vector3 ToScreen(Vector3 world) => default;
    public Vector3 ToView(Vector3 world) => default;
    public Ray Ray(Vector2 screen) => default;
    /// <summary>Draws once, now, into the target.</summary>
    public void Render() { }
    public List<CopyList> AfterTransparent { get; } = [];
}

/// <summary>Stands beside a camera and works on its picture, in component order.</summary>
public interface IImageEffect { void Apply(Texture source, RenderTexture? output); }
