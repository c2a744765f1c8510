namespace Vorn;

/// <summary>
/// A call that an object tree names: of the method <see cref="call"/> on the components of the node <see cref="to"/>.
/// </summary>
[Record]
public struct AuthoredCall
{
    public Node? to;
    public string call;
    public string arg;
}
