namespace Orvel;

/// <summary>A position in a stage that scripts can find by its tag.</summary>
public sealed class AIGuide : Component
{
    public string sTag = "";
    public string sParams = "";

    public static AIGuide? FindByTag(string tag)
    {
        var all = new List<AIGuide>();
        Scenes.All(all);
        return all.Find(guide => guide.sTag == tag);
    }

    public Vector3 GetPos() => Node.Position;
}
