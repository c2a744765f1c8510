using System.Collections;
using Vorn.Lua;

namespace Orvel;

/// <summary>Turns lists of the client into tables of scripts, and back.</summary>
[Script("ScriptInterface.ScriptContainers")]
public static class ScriptContainers
{
    public static LuaTable? FromArray(Array? ar) => ToTable(ar);

    public static LuaTable? FromList(IList? list) => ToTable(list);

    static LuaTable? ToTable(IList? list)
    {
        if (list == null)
            return null;

        var table = ScriptMgr.Instance.ScriptNewTable();
        for (int i = 0; i < list.Count; i++)
            table.Set(i + 1, list[i]);
        return table;
    }

    public static List<object?> NewList() => [];

    public static List<object?> CSArrayToList(Array? ar) => ar == null ? [] : [.. ar.Cast<object?>()];

    /// <summary>Up to the first entry that is missing.</summary>
    public static List<object?> NewListFromTable(LuaTable? tb)
    {
        var list = new List<object?>();
        for (int i = 1; tb?.Get(i) is { } value; i++)
            list.Add(value);
        return list;
    }

    /// <summary>Numbers of scripts are wider than those that most containers hold: makes one fit the list, array or map.</summary>
    internal static object? Fit(object? value, ICollection container)
    {
        if (value is not (long or double))
            return value;

        var type = container.GetType();
        var kind = type.GetElementType() ?? type.GenericTypeArguments.LastOrDefault();
        return kind is { IsPrimitive: true } ? Convert.ChangeType(value, kind) : value;
    }
}
