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

    /// <summary>
    /// The index at which each clip was added to the list. A stage brings thousands of clips, and it would take long to
    /// search the list for each.
    /// </summary>
    readonly Dictionary<AnmGroupAndAnmName, int> places = [];

    public bool ContainsAnm(int g, string n) => lstAnmClip.Contains(new(g, n));

    internal void AddAnm(int group, string name)
    {
        var clip = new AnmGroupAndAnmName(group, name);
        if (places.TryGetValue(clip, out int place) && IsListed(clip, place))
            return;

        places[clip] = lstAnmClip.Count;
        lstAnmClip.Add(clip);
    }

    /// <summary>
    /// Whether the clip is still in the list, from which scripts may remove clips. Looks at its old index first.
    /// </summary>
    bool IsListed(AnmGroupAndAnmName clip, int place) =>
        (place < lstAnmClip.Count && lstAnmClip[place] == clip) || lstAnmClip.Contains(clip);

    /// <summary>Adds an effect, unless its name is empty or in the list already.</summary>
    internal void AddEffect(string file)
    {
        if (file != "")
            Add(lstEffect, file);
    }

    internal void AddSound(string ev)
    {
        if (ev != "")
            Add(lstAudioEv, ev);
    }

    /// <summary>Adds an entry, unless it is in the list already.</summary>
    internal static void Add<T>(List<T> list, T what)
    {
        if (!list.Contains(what))
            list.Add(what);
    }
}
