namespace Orvel;

/// <summary>A placeholder in a template. When it is created, an object from another template takes its place.</summary>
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
