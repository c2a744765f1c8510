using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Orvel;

/// <summary>
/// A line-up: the heroes who battle, those who help, and the tech balls that come along. Slots may be empty.
/// </summary>
public sealed class ModeHeroSkillAssignQueryResult
{
    public int nSceneCate;
    public int nOrder;

    /// <summary>The server time from which the line-up dates; 0 if it was created empty.</summary>
    public int nStamp;

    // A script may set an array to null: then there are no slots.

    [AllowNull]
    public GameRole?[] arRoleMain
    {
        get;
        set => field = value ?? [];
    } = [];

    [AllowNull]
    public GameRole?[] arRoleSummon
    {
        get;
        set => field = value ?? [];
    } = [];

    [AllowNull]
    public Item?[] arTechBall
    {
        get;
        set => field = value ?? [];
    } = [];

    public int MainRoleCount => arRoleMain.Length;
    public int SummonRoleCount => arRoleSummon.Length;
    public int TechBallCount => arTechBall.Length;

    public GameRole? GetMainRole(int i) => arRoleMain.ElementAtOrDefault(i);

    public GameRole? GetSummonRole(int i) => arRoleSummon.ElementAtOrDefault(i);

    public Item? GetTechBall(int i) => arTechBall.ElementAtOrDefault(i);

    public int GetPosByMainRole(GameRole? role) => Array.IndexOf(arRoleMain, role);

    public int GetPosBySummonRole(GameRole? role) => Array.IndexOf(arRoleSummon, role);

    public int GetPosByTechBall(Item? item) => Array.IndexOf(arTechBall, item);

    public void SetMainRole(int i, GameRole? role) => SetRole(arRoleMain, i, role);

    public void SetSummonRole(int i, GameRole? role) => SetRole(arRoleSummon, i, role);

    void SetRole(GameRole?[] slots, int i, GameRole? role)
    {
        if ((uint)i >= (uint)slots.Length)
            return;

        RemoveGameRole(role);
        slots[i] = role;
    }

    public void SetTechBall(int i, Item? item)
    {
        if ((uint)i >= (uint)arTechBall.Length)
            return;

        RemoveTechBall(item);
        arTechBall[i] = item;
    }

    public void RemoveGameRole(GameRole? role)
    {
        arRoleMain.AsSpan().Replace(role, null);
        arRoleSummon.AsSpan().Replace(role, null);
    }

    public void RemoveTechBall(Item? item) => arTechBall.AsSpan().Replace(item, null);

    public bool IsMainRoleEmpty() => Array.TrueForAll(arRoleMain, static role => role == null);

    /// <summary>
    /// Whether no hero is in the line-up. Tech balls do not count. A line-up without slots for main roles is always
    /// empty.
    /// </summary>
    public bool IsEmpty() =>
        arRoleMain.Length == 0 || (IsMainRoleEmpty() && Array.TrueForAll(arRoleSummon, static role => role == null));

    public ModeHeroSkillAssignQueryResult Clone() =>
        new()
        {
            nSceneCate = nSceneCate,
            nOrder = nOrder,
            nStamp = nStamp,
            arRoleMain = [.. arRoleMain],
            arRoleSummon = [.. arRoleSummon],
            arTechBall = [.. arTechBall],
        };

    public override string ToString()
    {
        var text = new StringBuilder("ModeHeroSkillAssignQueryResult:(Main)");
        foreach (var role in arRoleMain)
            text.Append(role?.RoleCls.ToString() ?? "-").Append(',');
        text.Append("(Summon)");
        foreach (var role in arRoleSummon)
            text.Append(role?.RoleCls.ToString() ?? "-").Append(',');
        text.Append("(Tech)");
        foreach (var item in arTechBall)
            text.Append(item?.idx.ToString() ?? "-").Append(',');
        return text.ToString();
    }
}
