namespace Vorn;

public sealed partial class Node
{
    public int ComponentCount => 0;
    public Component ComponentAt(int i) => throw new ArgumentOutOfRangeException(nameof(i));
    public T? Get<T>() where T : class => null;
    public Component? Get(Type type) => null;
    public void GetAll<T>(List<T> into) where T : class { }
    /// <summary>First match on this node and below, depth first.</summary>
    public T? Below<T>(bool inactive = false) where T : class => null;
    public Component? Below(Type type, bool inactive = false) => null;
    public void AllBelow<T>(List<T> into, bool inactive = false) where T : class { }
    /// <summary>Nearest match above; the own node is not searched.</summary>
    public T? Above<T>() where T : class => null;
    public Component? Above(Type type) => null;
    public T Add<T>() where T : Component, new() => new();
    public Component? Add(Type type) => null;
}
