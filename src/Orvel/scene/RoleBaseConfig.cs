namespace Orvel;

/// <summary>The classes of heroes and enemies.</summary>
public partial class RoleBaseConfig
{
    static RoleBaseConfig? _inst;
    static RoleBaseConfig() => StaticState.Register(() => _inst = null);
    public static RoleBaseConfig Instance() => _inst ??= new();

    /// <summary>In the order of their table.</summary>
    public readonly List<ActBaseC> lstActBase = [];

    public ActBaseC? FindRoleBaseByClass(int cls) => null;
}
