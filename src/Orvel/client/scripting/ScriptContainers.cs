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

    public static List<object?> CSArrayToList(Array? ar)
    {
        var list = new List<object?>();
        foreach (object? value in ar ?? Array.Empty<object>())
            list.Add(Fit(value, list));
        return list;
    }

    /// <summary>The entries of a table from 1 up to the first that is missing.</summary>
    public static List<object?> NewListFromTable(LuaTable? tb)
    {
        var list = new List<object?>();
        for (int i = 1; tb?.Get(i) is { } value; i++)
            list.Add(value);
        return list;
    }

    /// <summary>
    /// Converts a value to the element type of a list, array or map, as for a parameter of that type. If the elements
    /// may be any objects, a number becomes a long or double, as in Lua, so that scripts find it again.
    /// </summary>
    internal static object? Fit(object? value, ICollection container)
    {
        var type = container.GetType();
        var element = type.GetElementType() ?? type.GenericTypeArguments.LastOrDefault() ?? typeof(object);
        bool isNumber = value is ValueType and IConvertible;
        bool fits = element.IsInstanceOfType(value) && !(isNumber && element == typeof(object));
        return fits ? value : ScriptMgr.Instance.env.Fit(value, element);
    }
}
