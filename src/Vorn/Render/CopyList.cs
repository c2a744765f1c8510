namespace Vorn;

/// <summary>A short list of copies with named temporary targets, attached to a camera for one frame.</summary>
public sealed class CopyList
{
    public string Name { get; set; } = "";
}
