using Vorn.Lua;

namespace Orvel;

/// <summary>Lets scripts use an array of the client in place.</summary>
[Script("ScriptInterface.ArrayWrapper")]
public sealed class ArrayWrapper
{
    public Array? mAr;

    public static ArrayWrapper? Create(Array? ar) => ar == null ? null : new() { mAr = ar };

    public int Count => mAr?.Length ?? 0;

    public object? At(int i) => mAr?.GetValue(i);

    public void Set(int i, object? v) => mAr?.SetValue(ScriptContainers.Fit(v, mAr), i);
}
