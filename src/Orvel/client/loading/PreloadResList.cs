namespace Orvel;

/// <summary>The resources that the loading scene loads for the next scene.</summary>
public sealed class PreloadResList
{
    public readonly record struct AnmGroupAndAnmName(int group, string name);

    public readonly List<string> lstEffect = [];
    public readonly List<string> lstHeroModel = [];
    public readonly List<string> lstHeroAnm = [];
    public readonly List<string> lstNPCModel = [];
    public readonly List<string> lstWeaponModel = [];
    public readonly List<int> lstNPCAnm = [];
    public readonly List<AnmGroupAndAnmName> lstAnmClip = [];
    public readonly List<string> lstAudioEv = [];
    public readonly List<string> lstAudio = [];
    public readonly List<int> lstDialog = [];

    /// <summary>Names for <see cref="SceneResMgr.GetSceneRes"/>.</summary>
    public readonly List<string> lstSceneModel = [];

    /// <summary>A stage brings thousands of clips; a look through the list for each would take long.</summary>
    readonly HashSet<AnmGroupAndAnmName> added = [];

    public bool ContainsAnm(int g, string n) => lstAnmClip.Contains(new(g, n));

    internal void AddAnm(int group, string name)
    {
        var clip = new AnmGroupAndAnmName(group, name);
        if (added.Add(clip))
            lstAnmClip.Add(clip);
    }

    /// <summary>Adds what a list does not hold yet.</summary>
    internal static void Add<T>(List<T> list, T what)
    {
        if (!list.Contains(what))
            list.Add(what);
    }
}
