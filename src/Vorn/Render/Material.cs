namespace Vorn;

/// <summary>A shader with values for its properties.</summary>
public sealed class Material : Asset
{
    static readonly int MainTextureId = Shader.Id("_MainTex");
    static readonly int MainPlaceId = Shader.Id("_MainTex_ST");

    readonly PropertySet values = new();
    int ownQueue = -1;

    public Material(Shader? shader)
    {
        Shader = shader;
        Name = shader?.Name ?? "";
    }

    public Material(Material source) => Become(source);

    /// <summary>Makes this material a copy of the source, shader and name included.</summary>
    internal void Become(Material source)
    {
        Shader = source.Shader;
        Name = source.Name;
        CopyFrom(source);
    }

    /// <summary>Takes over all values and the queue; the shader stays.</summary>
    public void CopyFrom(Material source)
    {
        values.CopyFrom(source.values);
        ownQueue = source.ownQueue;
    }

    /// <summary>
    /// When the shader changes, the material keeps the values that were set here, and its queue if one was set.
    /// </summary>
    public Shader? Shader { get; set; }

    /// <summary>The shader's queue, unless another is set here. A negative value undoes the setting.</summary>
    public int Queue
    {
        get => HasOwnQueue ? ownQueue : Shader?.Queue ?? Shader.Opaque;
        set => ownQueue = Math.Max(value, -1);
    }
    public bool HasOwnQueue => ownQueue >= 0;

    /// <summary>Whether the shader knows the property; without a shader, whether a value was set.</summary>
    public bool Has(int id) => Shader is null ? values.IndexOf(id) >= 0 : Shader.Has(id);

    public Texture? MainTexture
    {
        get => GetTexture(MainTextureId);
        set => Set(MainTextureId, value);
    }

    public Vector2 MainScale
    {
        get => MainPlace is var p ? new Vector2(p.X, p.Y) : default;
        set => Set(MainPlaceId, MainPlace with { X = value.X, Y = value.Y });
    }

    public Vector2 MainOffset
    {
        get => MainPlace is var p ? new Vector2(p.Z, p.W) : default;
        set => Set(MainPlaceId, MainPlace with { Z = value.X, W = value.Y });
    }

    Vector4 MainPlace => values.IndexOf(MainPlaceId) is >= 0 and var i ? values[i].Value : new Vector4(1, 1, 0, 0);

    public void Set(int id, float v) => values.Set(id, PropertyKind.Float, new Vector4(v, 0, 0, 0));

    public void Set(int id, Vector4 v) => values.Set(id, PropertyKind.Vector, v);

    public void Set(int id, Color v) => values.Set(id, PropertyKind.Color, v.ToVector4());

    public void Set(int id, Texture? v) => values.Set(id, PropertyKind.Texture, default, v);

    public float GetFloat(int id) => GetVector(id).X;

    public Vector4 GetVector(int id) =>
        values.IndexOf(id) is >= 0 and var i ? values[i].Value : Shader?.Default(id).Value ?? default;

    public Color GetColor(int id)
    {
        var v = GetVector(id);
        return new Color(v.X, v.Y, v.Z, v.W);
    }

    public Texture? GetTexture(int id) =>
        values.IndexOf(id) is >= 0 and var i ? values[i].Texture : Shader?.Default(id).Texture;

    /// <summary>How many values were set here, for <see cref="At"/>.</summary>
    public int Count => values.Count;

    public ref readonly PropertyValue At(int i) => ref values[i];
}
