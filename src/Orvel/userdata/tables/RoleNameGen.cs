namespace Orvel;

/// <summary>
/// Proposes names for players, put together from the first parts and the last parts of the table "RandName".
/// </summary>
public sealed class RoleNameGen : Singleton<RoleNameGen>
{
    readonly List<string> lstFirst;
    readonly List<string> lstLast;

    public RoleNameGen()
    {
        var table = LocalTable.NewTableFromConfigFile("RandName", false);
        lstFirst = Parts(table, 0);
        lstLast = Parts(table, 1);
        if (lstLast.Count == 0)
            lstLast = lstFirst;
    }

    static List<string> Parts(LocalTable table, int column) =>
        table.lstLines.ConvertAll(line => line.GetContent(column)).FindAll(part => part != "");

    public string GenName() =>
        Pick(lstFirst, Rng.Range(0, lstFirst.Count)) + Pick(lstLast, Rng.Range(0, lstLast.Count));

    /// <summary>The same name for the same number.</summary>
    public string GenNameByInt(int idx) => Pick(lstFirst, idx) + Pick(lstLast, idx);

    static string Pick(List<string> parts, int idx) =>
        parts.Count == 0 ? "" : parts[(idx % parts.Count + parts.Count) % parts.Count];
}
