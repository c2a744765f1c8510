namespace Orvel;

/// <summary>
/// The server's table of caps, prices and reference values for variables. Until it has come, look-ups find nothing.
/// </summary>
public sealed class VariableConf : Singleton<VariableConf>
{
    const int Price = -1;

    public Config.VariableBase? mVariableBase;

    public bool data_complete => mVariableBase != null;

    public VariableBaseRow? GetVariableConf(int idx) => First(row => row.Idx == idx);

    public VariableBaseRow? GetLastVariableConf(int idx) => Last(row => row.Idx == idx);

    public VariableBaseRow? GetVariableConfVarIdxIsZero(int idx) => First(row => row.Idx == idx && row.VarIdx == 0);

    public VariableBaseRow? GetVariableConfByIdxVarIdx(int idx, int var_idx, bool bFindLast)
    {
        return bFindLast ? Last(Fits) : First(Fits);
        bool Fits(VariableBaseRow row) => row.Idx == idx && row.VarIdx == var_idx;
    }

    /// <summary>
    /// The first row whose VarVal lies in the range; the last such row if bUseMaxVal is true. If there is none, the row
    /// with the VarVal -1, which stands for any value.
    /// </summary>
    public VariableBaseRow? GetVariableConfByIdxVarValRange(int idx, int var_val_min, int var_val_max, bool bUseMaxVal)
    {
        return (bUseMaxVal ? Last(Fits) : First(Fits)) ?? First(row => row.Idx == idx && row.VarVal == -1);
        bool Fits(VariableBaseRow row) => row.Idx == idx && row.VarVal >= var_val_min && row.VarVal <= var_val_max;
    }

    public List<VariableBaseRow> GetVariableConfList(int idx, int var_idx) =>
        ProtoUtils.RepeatedFindAll(mVariableBase?.Item, row => row.Idx == idx && row.VarIdx == var_idx);

    public VariableBaseRow? GetVariableByVarIdxAndVarVal(int idx, int var_idx, int var_val) =>
        Closest(GetVariableConfList(idx, var_idx), var_val);

    public VariableBaseRow? GetVariableConfPriceByVarVal(int idx, int var_val) =>
        Closest(GetVariableConfList(idx, Price), var_val);

    /// <summary>The price after this many purchases of the day.</summary>
    internal VariableBaseRow? PriceAfter(int idx, int bought)
    {
        var prices = GetVariableConfList(idx, Price);
        return prices.FindAll(row => row.VarVal <= bought).MaxBy(row => row.VarVal) ?? prices.FirstOrDefault();
    }

    /// <summary>The row for a value; without one, the first or the last row.</summary>
    static VariableBaseRow? Closest(List<VariableBaseRow> rows, int var_val)
    {
        if (rows.Count == 0)
            return null;

        return rows.Find(row => row.VarVal == var_val) ?? (rows[0].Val < var_val ? rows[^1] : rows[0]);
    }

    VariableBaseRow? First(Func<VariableBaseRow, bool> fits) => ProtoUtils.RepeatedFind(mVariableBase?.Item, fits);

    VariableBaseRow? Last(Func<VariableBaseRow, bool> fits)
    {
        for (int i = (mVariableBase?.Item.Count ?? 0) - 1; i >= 0; i--)
            if (fits(mVariableBase!.Item[i]))
                return mVariableBase.Item[i];
        return null;
    }
}
