namespace Orvel;

/// <summary>
/// Removes itself, as images find their sprites by themselves. It exists for templates that still have it.
/// </summary>
public sealed class UISpriteAssign : Component
{
    protected override void OnEnabled() => Engine.Destroy(this);
}
