using System.Runtime.InteropServices;
using System.Text;
using System.Xml;
using Vorn.Lua;

namespace Orvel;

/// <summary>
/// An ordered bag of named values, written as "name=value;name=value": options of rows, requests and screens.
/// </summary>
public sealed class FunctionParamSet
{
    public readonly List<FunctionParam> lstParam = [];

    public FunctionParamSet() { }

    public FunctionParamSet(string? text) => Parse(text);

    public void Parse(string? text) => ParseWSeperator(text, ';');

    /// <summary>
    /// Sets the values in the text. "a=" removes the name a, and a piece without a name or without "=" is skipped.
    /// </summary>
    public void ParseWSeperator(string? text, char separator)
    {
        var rest = text.AsSpan();
        while (!rest.IsEmpty)
        {
            int end = rest.IndexOf(separator);
            var piece = end < 0 ? rest : rest[..end];
            rest = end < 0 ? default : rest[(end + 1)..];
            int equal = piece.IndexOf('=');
            if (equal > 0)
                SetText(piece[..equal].ToString(), piece[(equal + 1)..]);
        }
    }

    public static object? _ParamString2Object(string? text) =>
        string.IsNullOrEmpty(text) ? null : FunctionParam.FromText("", text).value;

    public void Set(string name, long v) => Put(new(name, v));

    public void Set(string name, double v) => Put(new(name, v));

    public void Set(string name, bool v) => Put(new(name, v));

    /// <summary>
    /// Replaces the value of that name, which keeps its position, or appends it. Null removes the name.
    /// </summary>
    public void Set(string name, object? v)
    {
        if (v != null)
            Put(new(name, v));
        else if (IndexOf(name) is >= 0 and var i)
            lstParam.RemoveAt(i);
    }

    public void Set(string name, int v) => Put(new(name, v));

    public void Set(string name, float v) => Put(new(name, v));

    public object? Get(string name, object? def = null) => IndexOf(name) is >= 0 and var i ? lstParam[i].value : def;

    /// <summary>
    /// The default if the name is missing. Throws a <see cref="FormatException"/> if the value cannot be converted to
    /// this type.
    /// </summary>
    public int GetI(string name, int def) =>
        IndexOf(name) is var i && i < 0 ? def
        : lstParam[i].TryInt(out int v) ? v
        : throw NoNumber(i, "32-bit integer");

    public long GetL(string name, long def) =>
        IndexOf(name) is var i && i < 0 ? def
        : lstParam[i].TryLong(out long v) ? v
        : throw NoNumber(i, "64-bit integer");

    public float GetF(string name, float def) =>
        IndexOf(name) is var i && i < 0 ? def
        : lstParam[i].TryFloat(out float v) ? v
        : throw NoNumber(i, "number");

    public string GetS(string name) => IndexOf(name) is >= 0 and var i ? lstParam[i].ToString() : "";

    /// <summary>
    /// The default if the name is missing, or if the value cannot be converted to this type, which is logged.
    /// </summary>
    public int SafeI(string name, int def) =>
        IndexOf(name) is var i && i < 0 ? def
        : lstParam[i].TryInt(out int v) ? v
        : Complain(i, def, "32-bit integer");

    public long SafeL(string name, long def) =>
        IndexOf(name) is var i && i < 0 ? def
        : lstParam[i].TryLong(out long v) ? v
        : Complain(i, def, "64-bit integer");

    public float SafeF(string name, float def) =>
        IndexOf(name) is var i && i < 0 ? def
        : lstParam[i].TryFloat(out float v) ? v
        : Complain(i, def, "number");

    public void MergeFrom(FunctionParamSet? other)
    {
        for (int i = 0; i < other?.lstParam.Count; i++)
            Put(other.lstParam[i]);
    }

    public void Clear() => lstParam.Clear();

    public override string ToString()
    {
        var text = new StringBuilder();
        for (int i = 0; i < lstParam.Count; i++)
        {
            if (i > 0)
                text.Append(';');
            text.Append(lstParam[i].name).Append('=').Append(lstParam[i].ToString());
        }
        return text.ToString();
    }

    public LuaTable ToLuaTable()
    {
        var table = ScriptMgr.Instance.ScriptNewTable();
        foreach (var p in lstParam)
            table.Set(p.name, p.value);
        return table;
    }

    public static FunctionParamSet ParseXml(XmlElement element)
    {
        var set = new FunctionParamSet();
        foreach (XmlAttribute a in element.Attributes)
            set.SetText(a.Name, a.Value);
        return set;
    }

    /// <summary>
    /// Makes a set from a text or a Lua table, and returns a set as it is. Null for an empty text and for anything
    /// else.
    /// </summary>
    public static FunctionParamSet? AutoConvertFrom(object? from) =>
        from switch
        {
            string { Length: > 0 } text => new(text),
            LuaTable table => FromTable(table),
            _ => from as FunctionParamSet,
        };

    static FunctionParamSet FromTable(LuaTable table)
    {
        var set = new FunctionParamSet();
        table.Walk((key, value) => set.Set(new FunctionParam("", key).ToString(), value));
        return set;
    }

    void SetText(string name, ReadOnlySpan<char> text)
    {
        if (text.IsEmpty)
            Set(name, null);
        else
            Put(FunctionParam.FromText(name, text));
    }

    void Put(in FunctionParam p)
    {
        int i = IndexOf(p.name);
        if (i < 0)
            lstParam.Add(p);
        else
            lstParam[i] = p;
    }

    int IndexOf(string name)
    {
        var all = CollectionsMarshal.AsSpan(lstParam);
        for (int i = 0; i < all.Length; i++)
            if (all[i].name == name)
                return i;
        return -1;
    }

    FormatException NoNumber(int i, string wanted) =>
        new($"\"{lstParam[i]}\" in parameter \"{lstParam[i].name}\" is no {wanted}");

    T Complain<T>(int i, T def, string wanted)
    {
        LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"{NoNumber(i, wanted).Message}; {def} is used");
        return def;
    }
}
