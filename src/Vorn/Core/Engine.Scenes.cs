namespace Vorn;

public sealed partial class Engine
{
    readonly Dictionary<string, Action> definedScenes = [];
    string? wantedScene;

    internal string SceneName { get; private set; } = "";

    internal bool IsChangingScene => wantedScene != null;

    internal void WantScene(string name) => wantedScene = name;

    internal void DefineScene(string name, Action build) => definedScenes[name] = build;

    /// <summary>The action that builds the scene of that name; null if there is none.</summary>
    internal Action? FindScene(string name) => definedScenes.GetValueOrDefault(name) ?? SceneAsset.Find(name);

    void SwapScene()
    {
        if (wantedScene is not { } name)
            return;

        wantedScene = null;
        // The new scene is found before the old one goes: an unknown name changes nothing.
        if (FindScene(name) is not { } build)
        {
            Report.Error($"There is no scene {name}");
            return;
        }
        DropScene();
        try
        {
            build();
        }
        catch (Exception e)
        {
            Report.Failure(e, $"Scene {name}");
        }
        SceneName = name;
        ForgetLostTime();
        Scenes.RaiseLoaded(name);
    }

    void DropScene()
    {
        // Hooks may still make new objects while the old scene is destroyed. So this is repeated until only persistent
        // roots are left, a few times at most.
        const int mostRounds = 10;
        for (int round = 0; round < mostRounds && Roots.Exists(r => !r.Persistent); round++)
        {
            var old = Roots.FindAll(r => !r.Persistent);
            foreach (var root in old)
                root.FreePersistent();
            foreach (var root in old)
                DestroyNow(root);
            DestroyMarked();
        }
    }
}
