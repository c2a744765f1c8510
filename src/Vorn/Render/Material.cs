namespace Vorn;

/// <summary>A shader with values for its properties.</summary>
public sealed class Material : Asset
{
    public Material(Shader? shader) { Shader = shader; }
    public Material(Material source) { Shader = source.Shader; }
    public void CopyFrom(Material source) { }
    /// <summary>Properties and the own queue stay when it changes.</summary>
    public Shader? Shader { get; set; }
    public int Queue { get; set; }
    public bool HasOwnQueue => false;
    public bool Has(int id) => false;
    public Texture? MainTexture { get; set; }
    public Vector2 MainScale { get; set; } = Vector2.One;
    public Vector2 MainOffset { get; set; }
    public void Set(int id, float v) { }
    public void Set(int id, Vector4 v) { }
    public void Set(int id, Color v) { }
    public void Set(int id, Texture? v) { }
    public float GetFloat(int id) => 0;
    public Vector4 GetVector(int id) => default;
    public Color GetColor(int id) => default;
    public Texture? GetTexture(int id) => null;
}

/// <summary>Values that win over those of the material, for one renderer.</summary>
public sealed class PropertyBlock
{
    public void Clear() { }
    public void Set(int id, float v) { }
    public void Set(int id, Vector4 v) { }
    public void Set(int id, Color v) { }
    public void Set(int id, Texture? v) { }
    public float GetFloat(int id) => 0;
    public Vector4 GetVector(int id) => default;
    public Color GetColor(int id) => default;
    public Texture? GetTexture(int id) => null;
}
