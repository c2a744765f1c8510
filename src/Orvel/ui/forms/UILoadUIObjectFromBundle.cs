namespace Orvel;

/// <summary>Stands in a template for another one, which takes its place as soon as it is created.</summary>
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
