namespace Orvel;

/// <summary>The event rules of all scenes.</summary>
public sealed class SceneEventConf : Singleton<SceneEventConf>
{
    public sealed class SceneEventConfForScene
    {
        public long scene;
        public readonly List<SceneEventConfItem> events = [];
    }

    public readonly Dictionary<int, SceneEventConfForScene> dicEventForScene = [];

    public bool data_complete => dicEventForScene.Count > 0;

    /// <summary>Replaces all rules. They are grouped by scene, and stay in the order of the list.</summary>
    public void SetConfig(List<SceneEventConfItem> rules)
    {
        dicEventForScene.Clear();
        foreach (var rule in rules)
        {
            if (!dicEventForScene.TryGetValue(rule.scene, out var group))
                dicEventForScene[rule.scene] = group = new() { scene = rule.scene };
            group.events.Add(rule);
        }
    }

    public SceneEventConfForScene? GetByScene(int sceneidx) => dicEventForScene.GetValueOrDefault(sceneidx);
}
