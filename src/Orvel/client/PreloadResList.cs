/*
 * Collects, in one list per kind of resource, what a scene load needs. The lists are filled from
 * outside and do not drop duplicates by themselves.
 */
namespace Orvel;

/// <summary>What one scene load has to load before.</summary>
public sealed class PreloadResList
{
    public readonly record struct AnmGroupAndAnmName(int group, string name);

    public readonly List<string> lstEffect = [], lstHeroModel = [], lstHeroAnm = [], lstNPCModel = [], lstWeaponModel = [];
    public readonly List<int> lstNPCAnm = [];
    public readonly List<AnmGroupAndAnmName> lstAnmClip = [];
    public readonly List<string> lstAudioEv = [], lstAudio = [];
    public readonly List<int> lstDialog = [];
    public readonly List<string> lstSceneModel = [];

    /// <summary>
    /// Finds an equal pair, not the same object, because record structs compare by value; the
    /// search is linear.
    /// </summary>
    public bool ContainsAnm(int g, string n) => lstAnmClip.Contains(new(g, n));
}
