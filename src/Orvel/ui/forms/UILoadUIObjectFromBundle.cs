namespace Orvel;

/// <summary>
/// A placeholder in a template. When created, it makes an object from another template next to its node, and then
/// destroys the node.
/// </summary>
public sealed class UILoadUIObjectFromBundle : Component
{
    public string sBundle = "";
    public string sResInBundle = "";

    protected override void OnCreated()
    {
        if (UIFormRes.LoadUIObjectFromBundle(sBundle, sResInBundle, Node.Parent) is { } made)
            made.Name = sResInBundle;
        Engine.Destroy(Node);
    }
}
