/*
 * Serves the texts of Config/Table/ from one instance, made at first use and dropped when
 * StaticState resets.
 */
namespace Orvel;

/// <summary>The tab-separated tables.</summary>
public sealed class ConfTableMgr() : ConfTextMgr("Config/Table/")
{
    static ConfTableMgr? _inst;

    static ConfTableMgr() => StaticState.Register(() => _inst = null);

    public static ConfTableMgr Instance => _inst ??= new();
    public static string sTableDirInResources => "Config/Table/";
}
