namespace Vorn;

/// <summary>Gives the renderers below it a place among canvases.</summary>
public sealed class SortingGroup : Component
{
    [Data] public int Order { get; set; }

    protected internal override void OnEnabled() => Engine.Current?.Drawing.Groups.Add(this);
    protected internal override void OnDisabled() => Engine.Current?.Drawing.Groups.Remove(this);
}
