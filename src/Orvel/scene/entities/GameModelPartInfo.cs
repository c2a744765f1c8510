namespace Orvel;

/// <summary>Names a part of a model.</summary>
public sealed class GameModelPartInfo : Component
{
    public string sPartTag = "";
}
