namespace Vorn;

/// <summary>A way to draw surfaces: a name, a queue, properties with defaults, and passes over the triangles.</summary>
public sealed class Shader : Asset
{
    public const int Opaque = 2000;
    public const int LastOpaque = 2500;
    public const int Transparent = 3000;

    static readonly Dictionary<string, int> ids = new(StringComparer.Ordinal);

    readonly PropertySet defaults = new();
    bool? supported;

    public Shader(string name, int queue = Opaque)
    {
        Name = name;
        Queue = queue;
    }

    /// <summary>The shader of that exact name, or null.</summary>
    public static Shader? Find(string name) => Engine.Current?.Drawing.FindShader(name);

    /// <summary>Makes a shader known to <see cref="Find"/>, in place of any other of the same name.</summary>
    public static void Register(Shader shader) => Engine.Current?.Drawing.Register(shader);

    /// <summary>The number of a property name; names are case-sensitive.</summary>
    public static int Id(string property)
    {
        lock (ids)
        {
            if (ids.TryGetValue(property, out int id))
                return id;

            id = ids.Count;
            ids.Add(property, id);
            return id;
        }
    }

    /// <summary>Whether the platform can draw with it; asked once.</summary>
    public bool Supported => supported ??= Engine.Current?.Platform.Compiles(this) ?? false;
    public int Queue { get; internal set; }
    public List<ShaderPass> Passes { get; } = [];

    public bool Has(int id) => defaults.IndexOf(id) >= 0;

    public Shader Declare(string property, float v) => Declare(property, PropertyKind.Float, new Vector4(v, 0, 0, 0));

    public Shader Declare(string property, Vector4 v) => Declare(property, PropertyKind.Vector, v);

    public Shader Declare(string property, Color v) => Declare(property, PropertyKind.Color, v.ToVector4());

    public Shader Declare(string property, Texture? v) => Declare(property, PropertyKind.Texture, default, v);

    Shader Declare(string property, PropertyKind kind, Vector4 value, Texture? texture = null)
    {
        defaults.Set(Id(property), kind, value, texture);
        return this;
    }

    public PropertyValue Default(int id) => defaults.IndexOf(id) is >= 0 and var i ? defaults[i] : default;

    /// <summary>How many properties are declared; <see cref="At"/> has their defaults.</summary>
    public int Count => defaults.Count;

    public ref readonly PropertyValue At(int i) => ref defaults[i];
}
