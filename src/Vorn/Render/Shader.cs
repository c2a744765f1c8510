namespace Vorn;

/// <summary>A way to draw surfaces: name, queue and properties here, its source in the platform.</summary>
public sealed class Shader : Asset
{
    public static Shader? Find(string name) => null;
    /// <summary>The number of a property name; names are case-sensitive.</summary>
    public static int Id(string property) => 0;
    public bool Supported => false;
    public int Queue { get; internal set; } = 2000;
    public bool Has(int id) => false;
}
