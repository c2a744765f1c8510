using System.Collections;
using Vorn.Lua;

namespace Orvel;

/// <summary>Lets scripts use a list of the client in place.</summary>
[Script("ScriptInterface.ListWrapper")]
public sealed class ListWrapper
{
    public IList? mList;

    public static ListWrapper? Create(IList? list) => list == null ? null : new() { mList = list };

    public int Count => mList?.Count ?? 0;

    public object? At(int i) => (uint)i < (uint)Count ? mList![i] : null;

    public void Add(object? v) => mList?.Add(Fit(v));

    public void Remove(object? v) => mList?.Remove(FitNumber(v));

    public void RemoveAt(int i) => mList?.RemoveAt(i);

    public bool Contains(object? v) => mList?.Contains(FitNumber(v)) == true;

    public void Clear() => mList?.Clear();

    public void Set(int i, object? v)
    {
        if (mList != null)
            mList[i] = Fit(v);
    }

    public void AddRange(IList? other)
    {
        if (mList == null || other == null)
            return;

        int count = other.Count; // the other may be this very list
        for (int i = 0; i < count; i++)
            mList.Add(Fit(other[i]));
    }

    /// <summary>
    /// For searches in lists of numbers: converts a number to the list's type. A value of another kind is left as it
    /// is, so that it causes no error and is just not found.
    /// </summary>
    object? FitNumber(object? v) => v is long or double && HoldsNumbers ? Fit(v) : v;

    bool HoldsNumbers => Count > 0 && mList![0] is ValueType and IConvertible and not bool;

    object? Fit(object? v) => mList == null ? v : ScriptContainers.Fit(v, mList);
}
