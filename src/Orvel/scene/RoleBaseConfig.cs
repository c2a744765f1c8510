namespace Orvel;

/// <summary>The classes of heroes and enemies.</summary>
public partial class RoleBaseConfig
{
    static RoleBaseConfig? _inst;
    static RoleBaseConfig() => StaticState.Register(() => _inst = null);
    public static RoleBaseConfig Instance() => _inst ??= new();

    public ActBaseC? FindRoleBaseByClass(int cls) => null;
}
