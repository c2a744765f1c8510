namespace Vorn;

/// <summary>A call that an object tree names: the method of that name on the target's node.</summary>
[Record]
public struct AuthoredCall
{
    public Node? to;
    public string call;
    public string arg;
}
