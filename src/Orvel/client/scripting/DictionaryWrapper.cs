using System.Collections;
using Vorn.Lua;

namespace Orvel;

/// <summary>Lets scripts use a dictionary of the client in place, and converts the keys that they pass.</summary>
[Script("ScriptInterface.DictionaryWrapper")]
public sealed class DictionaryWrapper
{
    public IDictionary? mDict;

    /// <summary>
    /// The type of the dictionary's keys: "int", "float" or "long". For any other text, keys are not converted.
    /// </summary>
    public string sKeyType = "";

    public static DictionaryWrapper? Create(IDictionary? dict, string sKeyType) =>
        dict == null ? null : new() { mDict = dict, sKeyType = sKeyType };

    public int Count => mDict?.Count ?? 0;

    public void Add(object key, object? v) => mDict?.Add(_ConvKey(key), ScriptContainers.Fit(v, mDict));

    public object? Get(object key) => mDict?[_ConvKey(key)];

    public void Remove(object key) => mDict?.Remove(_ConvKey(key));

    public void Clear() => mDict?.Clear();

    /// <summary>Whether the map has this key; unlike the other operations it does not convert the key.</summary>
    public bool Contains(object key) => mDict?.Contains(key) == true;

    public object _ConvKey(object key) =>
        sKeyType switch
        {
            "int" => Convert.ToInt32(key),
            "float" => Convert.ToSingle(key),
            "long" => Convert.ToInt64(key),
            _ => key,
        };
}
