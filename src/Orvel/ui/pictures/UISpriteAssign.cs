namespace Orvel;

/// <summary>Images find their sprites by themselves; this one is left in templates and goes.</summary>
public sealed class UISpriteAssign : Component
{
    protected override void OnEnabled() => Engine.Destroy(this);
}
