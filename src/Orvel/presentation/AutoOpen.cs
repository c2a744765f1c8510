namespace Orvel;

public partial class AutoOpen : Component
{
    public float fDelay = 1f;
    public Node? goTarget;
}
