namespace Vorn;

/// <summary>
/// A method call written in an object tree. It calls <see cref="call"/> on the components of the node <see cref="to"/>.
/// </summary>
[Record]
public struct AuthoredCall
{
    public Node? to;
    public string call;
    public string arg;
}
