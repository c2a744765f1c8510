using static Orvel.PreloadResList;

namespace Orvel;

/// <summary>Further resources to load, written by hand for scenes, heroes, NPCs, items and every battle.</summary>
public sealed class PreloadConf : Singleton<PreloadConf>
{
    public const int RESTYPE_EFF = 1;
    public const int RESTYPE_MAINROLE = 2;
    public const int RESTYPE_MAINROLE_DLG = 3;
    public const int RESTYPE_NPC = 4;
    public const int RESTYPE_AUDIO_EV = 5;
    public const int RESTYPE_AUDIO = 6;
    public const int RESGROUPOFFSET_ITEM = 10000000;
    public const int RESGROUPOFFSET_MAINROLE = 20000000;
    public const int RESGROUPOFFSET_NPC = 30000000;
    public const int RESGROUPOFFSET_SCENE = 40000000;

    public readonly record struct ResPreloadLine(int nResType, string? sRes);

    /// <summary>How a line begins, for each type of resource.</summary>
    static readonly (string Key, int Type)[] keys =
    [
        ("eff=", RESTYPE_EFF),
        ("mainrole=", RESTYPE_MAINROLE),
        ("mainroledlg=", RESTYPE_MAINROLE_DLG),
        ("npc=", RESTYPE_NPC),
        ("audioev=", RESTYPE_AUDIO_EV),
        ("audio=", RESTYPE_AUDIO),
    ];

    /// <summary>
    /// The groups, by one of the offsets above plus the number of the item, hero, NPC or scene. The group for every
    /// battle has the key 0.
    /// </summary>
    readonly Dictionary<int, List<ResPreloadLine>> mapPubEff = [];

    /// <summary>
    /// The groups that are being applied. Their lines name heroes and NPCs, whose own groups may lead back to them.
    /// </summary>
    readonly HashSet<int> applying = [];

    public PreloadConf() => _LoadPubEffConf();

    void _LoadPubEffConf()
    {
        if (ConfigMgr.Instance.GetConfigText("PreloadConf") is not { } asset)
            return;

        ConfigMgr.Instance.UnloadConfigText(asset);
        var group = mapPubEff[0] = [];
        var reader = new StringReader(asset.Text);
        while (reader.ReadLine() is { } line)
        {
            if (!line.StartsWith('['))
            {
                group.Add(_ParsePreloadLine(line));
                continue;
            }
            int key = KeyOf(line);
            if (mapPubEff.ContainsKey(key))
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"Warning: preload conf dup:{key}");
            else
                mapPubEff[key] = group = [];
        }
    }

    /// <summary>The key of the group that a header like "[scene=5]" begins.</summary>
    static int KeyOf(string header)
    {
        int end = header.IndexOf(']');
        string[] parts = header[1..(end < 0 ? header.Length : end)].Split('=');
        return Number(parts.Length > 1 ? parts[1] : "")
            + parts[0] switch
            {
                "item" => RESGROUPOFFSET_ITEM,
                "mainrole" => RESGROUPOFFSET_MAINROLE,
                "npc" => RESGROUPOFFSET_NPC,
                "scene" => RESGROUPOFFSET_SCENE,
                _ => 0,
            };
    }

    static ResPreloadLine _ParsePreloadLine(string ln)
    {
        foreach (var (key, type) in keys)
            if (ln.StartsWith(key, StringComparison.Ordinal))
                return new(type, ln[key.Length..]);
        return default;
    }

    public List<ResPreloadLine>? GetPreCacheByGroup(int nGroupType, int idx) =>
        mapPubEff.GetValueOrDefault(nGroupType + idx);

    public List<ResPreloadLine>? GetPubPreCache() => mapPubEff.GetValueOrDefault(0);

    /// <summary>Applies all lines of a group, unless it is being applied already.</summary>
    public void AppendGroup(PreloadResList prl, int nGroupType, int idx)
    {
        if (GetPreCacheByGroup(nGroupType, idx) is not { } lines || !applying.Add(nGroupType + idx))
            return;

        try
        {
            foreach (var line in lines)
                AppendToResPreload(prl, line.nResType, line.sRes);
        }
        finally
        {
            applying.Remove(nGroupType + idx);
        }
    }

    public static void AppendToResPreload(PreloadResList prl, int nResType, string? sRes)
    {
        if (sRes == null)
            return;

        switch (nResType)
        {
            case RESTYPE_EFF:
                Add(prl.lstEffect, sRes);
                break;
            case RESTYPE_MAINROLE:
                GameModePreload.PreloadMainRole(prl, PlayerUtils.NewGameRoleByCls(Number(sRes)), null);
                break;
            case RESTYPE_MAINROLE_DLG:
                GameModePreload.PreloadMainRole(
                    prl,
                    PlayerUtils.NewGameRoleByCls(Number(sRes)),
                    "IncludeBattleAnm=0;IncludeSummonAnm=0;IncludeSubRes=0"
                );
                break;
            case RESTYPE_NPC:
                if (NPCRoleConf.Instance.Find(Number(sRes)) is { } npc)
                    GameModePreload.PreloadNPC(prl, npc);
                break;
            case RESTYPE_AUDIO_EV:
                Add(prl.lstAudioEv, sRes);
                break;
            case RESTYPE_AUDIO:
                Add(prl.lstAudio, sRes);
                break;
        }
    }

    static int Number(string text) => GameUtils.String2Int(text);
}
