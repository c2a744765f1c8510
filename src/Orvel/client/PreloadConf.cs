namespace Orvel;

/// <summary>Further resources to load, written by hand for scenes, heroes, characters, items and every fight.</summary>
public sealed class PreloadConf : Singleton<PreloadConf>
{
    public const int RESTYPE_EFF = 1, RESTYPE_MAINROLE = 2, RESTYPE_MAINROLE_DLG = 3, RESTYPE_NPC = 4, RESTYPE_AUDIO_EV = 5, RESTYPE_AUDIO = 6;
    public const int RESGROUPOFFSET_ITEM = 10000000, RESGROUPOFFSET_MAINROLE = 20000000, RESGROUPOFFSET_NPC = 30000000, RESGROUPOFFSET_SCENE = 40000000;

    public readonly record struct ResPreloadLine(int nResType, string? sRes);

    public List<ResPreloadLine>? GetPreCacheByGroup(int nGroupType, int idx) => null;
    public List<ResPreloadLine>? GetPubPreCache() => null;
    public static void AppendToResPreload(PreloadResList prl, int nResType, string? sRes) { }
}
