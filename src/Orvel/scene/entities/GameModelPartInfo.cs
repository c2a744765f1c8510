namespace Orvel;

/// <summary>Gives the renderer on this node a tag, by which it can be hidden.</summary>
public sealed class GameModelPartInfo : Component
{
    public string sPartTag = "";
}
