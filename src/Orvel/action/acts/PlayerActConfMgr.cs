using System.Globalization;

namespace Orvel;

/// <summary>All acts, by group and id. A group is read when it is first needed, and then stays loaded.</summary>
public sealed partial class PlayerActConfMgr : Singleton<PlayerActConfMgr>
{
    readonly Dictionary<int, PlayerActConfGroup> mapActGroup = [];

    /// <summary>
    /// Returns the act group with the id <paramref name="sFile"/>, and reads it if it is not loaded yet. With
    /// <paramref name="bForce"/> it is read again, provided that its configuration text has been loaded again.
    /// </summary>
    public PlayerActConfGroup? PreloadActConf(string sFile, bool bForce)
    {
        int id = GroupId(sFile);
        if (!bForce && mapActGroup.TryGetValue(id, out var held))
            return held;

        if (ConfAMgr.Instance.GetConfigText(sFile) is { } text)
        {
            _LoadConf(text);
            ConfAMgr.Instance.UnloadConfigText(text);
        }
        return mapActGroup.GetValueOrDefault(id);
    }

    public PlayerActConfGroup? GetActGroup(int nActType) =>
        mapActGroup.TryGetValue(nActType, out var held)
            ? held
            : PreloadActConf(nActType.ToString(CultureInfo.InvariantCulture), false);

    public PlayerActConf? GetActConf(int nActType, int nActConfID)
    {
        if (GetActGroup(nActType) is { } group)
            return group.GetActConf(nActConfID);

        LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"Act Not exist:{nActType}");
        return null;
    }

    public void LoadMainRoles(bool bForce)
    {
        foreach (var role in RoleBaseConfig.Instance().lstActBase)
            PreloadActConf(role.cls.ToString(CultureInfo.InvariantCulture), bForce);
    }

    public void LoadAllNPCs(bool bForce)
    {
        var groups = new HashSet<int>();
        foreach (var npc in NPCRoleConf.Instance.mNPCTypes.Values)
            if (groups.Add(npc.actid))
                PreloadActConf(npc.actid.ToString(CultureInfo.InvariantCulture), bForce);
    }

    /// <summary>
    /// Reads the loaded groups again, and those of all heroes and NPCs. A group whose configuration text has not been
    /// loaded again stays as it is. Characters keep their old acts until <see cref="PlayerStateMgr.Start"/> fetches the
    /// new ones.
    /// </summary>
    public void Reload()
    {
        foreach (int id in mapActGroup.Keys.ToArray())
            PreloadActConf(id.ToString(CultureInfo.InvariantCulture), true);
        LoadMainRoles(true);
        LoadAllNPCs(true);
    }

    void _LoadConf(TextAsset text)
    {
        var doc = Xml.Parse(text.Text, out string? error, $"acts {text.Name}");
        if (error != null)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"acts {text.Name}: {error}");
            HUDInfo.ShowErrorMsg(text.Name + "读取错误");
        }
        if (doc.DocumentElement is { Name: "AnmType" } root)
            mapActGroup[GroupId(text.Name)] = _ParseAnmType(root, GroupId(text.Name));
    }

    static int GroupId(string name) =>
        int.TryParse(name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id) ? id : 0;
}
