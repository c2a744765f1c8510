namespace Vorn;

/// <summary>A call that an object tree names: the method of that name on the target's node.</summary>
[Record]
public struct AuthoredCall
{
    public Node? to;
    public string call;
    public string arg;
}

/// <summary>What a control calls: an authored list and delegates added by code.</summary>
public sealed class Calls
{
    public List<AuthoredCall> Authored { get; } = [];
    readonly List<Action<object?>> added = [];
    public void Add(Action<object?> call) => added.Add(call);
    public void Remove(Action<object?> call) => added.Remove(call);
    public void Clear() => added.Clear();
    public void Invoke(object? arg = null) { }
}
