/*
 * Keeps one BattleStarStatus per condition name, registered in the constructor, and measures it
 * against the battle in progress. GetStatus parses the requirement, fetches the entry through
 * Find, lets FillNumbers set the progress, and then offers the result to a Lua function whose
 * answer takes precedence. GetBrief does the same without measuring. Since entries are shared
 * unless a clone is asked for, a later call for the same name overwrites the numbers in an object
 * that an earlier caller may still hold.
 */
using System.Globalization;

namespace Orvel;

/// <summary>
/// The conditions for which stages give stars. The Lua table "BattleStarLua" can replace what <see cref="GetStatus"/>
/// and <see cref="GetBrief"/> return.
/// </summary>
public sealed class BattleStar : Singleton<BattleStar>
{
    public readonly Dictionary<string, BattleStarStatus> mapStatus = [];

    public BattleStar()
    {
        Add("Pass", StarCompare.Flag, "胜利通关");
        Add("HPAbove", StarCompare.AtLeastPercent, "生命值不低于#REQ#");
        Add("TimeBelow", StarCompare.AtMost, "#REQ#秒内通关");
        Add("TimeAbove", StarCompare.AtLeast, "坚持#REQ#秒");
        Add("KillCount", StarCompare.AtLeast, "击杀#REQ#敌人");
        Add("PlayerMaxCombo", StarCompare.AtLeast, "达成#REQ#次连击");
        Add("BeHitLessThan", StarCompare.AtMost, "被击不超过#REQ#次");
        Add("IsKillBossByUltimate", StarCompare.Flag, "大招击杀过关");
        Add("FriendHPAbove", StarCompare.AtLeastPercent, "队友生命值不低于#REQ#");
        Add("HitFromBackCount", StarCompare.AtLeast, "达成#REQ#次背后攻击");
        Add("HitWhenFlyCount", StarCompare.AtLeast, "达成#REQ#次空中追击");
        Add("HitWhenAttCount", StarCompare.AtLeast, "达成#REQ#次破招");
        Add("HitHighCount", StarCompare.AtLeast, "达成#REQ#次击飞");
        Add("UltimateCount", StarCompare.AtLeast, "释放觉醒技能#REQ#次");
        Add("CounterCount", StarCompare.AtLeast, "达成#REQ#次反击");
        Add("SummonTriggerAuroraCount", StarCompare.AtLeast, "释放#REQ#次特性援助");
        Add("SummonCount", StarCompare.AtLeast, "释放#REQ#次援助");
    }

    /// <summary>
    /// With percent_req set, Find divides the requirement by 100, so the two HP conditions take
    /// theirs in hundredths of a percent.
    /// </summary>
    void Add(string cond, int compare, string text) =>
        mapStatus[cond] = new(cond, compare, text, percent_req: compare == StarCompare.AtLeastPercent);

    /// <summary>
    /// How far a condition is met now. Without <paramref name="bClone"/>, the shared entry of <see cref="mapStatus"/>
    /// itself is filled in and returned.
    /// </summary>
    public BattleStarStatus? GetStatus(string name, string sreq, bool bFillText, bool bClone)
    {
        int req = Number(sreq);
        var status = Find(name, req, bClone);
        if (status != null)
            FillNumbers(status, bFillText);
        // The script receives the status already filled in. If it gives no BattleStarStatus back,
        // the one computed here stands, which is null for an unknown name.
        return Ask("BattleStarLua.GetStatus", ScriptUtils.GetParams3(name, req, status)) ?? status;
    }

    /// <summary>A condition with its requirement, but not how far it is met; null for an unknown name.</summary>
    public BattleStarStatus? GetBrief(string name, string req)
    {
        var status = Find(name, Number(req), false);
        if (status != null)
            FillBrief(status);
        return Ask("BattleStarLua.GetBrief", ScriptUtils.GetParams3(name, req, status)) ?? status;
    }

    /// <summary>
    /// Returns the shared entry, with whatever requirement and progress the last call left in it.
    /// </summary>
    public BattleStarStatus? GetStatusNoBattle(string name) => mapStatus.GetValueOrDefault(name);

    /// <summary>
    /// Text that is null, not an integer or too large for an int counts as 0.
    /// </summary>
    static int Number(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int v) ? v : 0;

    BattleStarStatus? Find(string name, int req, bool bClone)
    {
        if (!mapStatus.TryGetValue(name, out var status))
            return null;

        if (bClone)
            status = status.Clone();
        // Set after cloning, so that a clone's requirement leaves the shared entry alone. The
        // integer division drops the remainder: 5050 becomes 50.
        status.req = status.percent_req ? req / 100 : req;
        return status;
    }

    static BattleStarStatus? Ask(string function, object?[] args) =>
        ScriptMgr.Instance.ScriptStaticCall(function, args, out object? answer) ? answer as BattleStarStatus : null;

    /// <summary>Sets how far the condition is met in the current battle.</summary>
    public void FillNumbers(BattleStarStatus bs, bool bFillText)
    {
        // Without a current battle or a live player of one's own, the status keeps the numbers it
        // had before.
        if (Battle.Cur is not { } battle || battle.GetSelfPlayer() is not { } self || !self.IsAlive())
            return;

        switch (bs.cond)
        {
            // Nothing is measured here: the condition counts as met whenever the check above has
            // passed, even while the battle still runs.
            case "Pass":
                bs.cur = 1;
                bs.req = 1;
                bs.prog = 1;
                bs.succ = true;
                return;
            case "IsKillBossByUltimate":
                bs.cur = battle.mFps.SafeI("KillBossByUltra", 0);
                bs.req = 1;
                bs.prog = bs.cur;
                bs.succ = bs.cur > 0;
                bs.numbertext = "";
                return;
            case "HPAbove" or "FriendHPAbove":
                var whose = bs.cond == "HPAbove" ? self : battle.Friend;
                // A missing character counts as having no life left, which fails any requirement
                // above 0.
                float life = whose?.GetHPR() ?? 0;
                decimal percent = GameUtils.Digits(life) * 100;
                // Rounded down, whereas succ compares the unrounded percentage: 49.6 gives a cur
                // of 49 and misses a requirement of 50.
                bs.cur = int.CreateSaturating(Math.Floor(percent));
                bs.prog = life;
                bs.succ = percent >= bs.req;
                break;
            default:
                if (Count(bs.cond, battle) is not { } count)
                    return;
                bs.cur = count;
                // Decided by name, not by "compare", as scripts may change that.
                bool isLimit = bs.cond is "TimeBelow" or "BeHitLessThan";
                // Reaching the requirement exactly satisfies both kinds: 60 seconds pass a limit
                // of 60 as well as a minimum of 60.
                bs.succ = isLimit ? count <= bs.req : count >= bs.req;
                // With a requirement of 0, there is no partial progress.
                float allOrNothing = bs.succ ? 1 : 0;
                // Not capped at 1: 90 seconds against a limit of 60 give 1.5, with succ false.
                bs.prog = bs.req != 0 ? (float)count / bs.req : allOrNothing;
                break;
        }
        if (bFillText)
            FillBrief(bs);
    }

    static int? Count(string cond, Battle battle)
    {
        var own = battle.mBattleUserSelf.mStatistics;
        return cond switch
        {
            "TimeBelow" or "TimeAbove" => Math.Max(0, (int)battle.mFightTimeEllaps),
            "KillCount" => battle.mStatistics?.nEnemyDieCount ?? 0,
            "PlayerMaxCombo" => own.nMaxCombo,
            "BeHitLessThan" => own.nSelfBeHitTimes,
            "HitFromBackCount" => own.nHitFromBackCount,
            "HitWhenFlyCount" => own.nHitWhenFlyCount,
            "HitWhenAttCount" => own.nHitWhenAttCount,
            "HitHighCount" => own.nHitHighCount,
            "UltimateCount" => own.nUltraCount,
            "CounterCount" => own.nCounterCount,
            "SummonTriggerAuroraCount" => own.nSummonTriggerAuroraCount,
            "SummonCount" => own.nSummonCount,
            _ => null,
        };
    }

    /// <summary>Sets <see cref="BattleStarStatus.numbertext"/>.</summary>
    public void FillBrief(BattleStarStatus bs)
    {
        // Names that aren't registered and the two yes-or-no conditions keep the numbertext they
        // have.
        bool hasNumber = mapStatus.ContainsKey(bs.cond) && bs.cond is not ("Pass" or "IsKillBossByUltimate");
        if (hasNumber)
            bs.numbertext = bs.cond is "HPAbove" or "FriendHPAbove" ? $"{bs.req}%" : $"{bs.req}";
    }
}
