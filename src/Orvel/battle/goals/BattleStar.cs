using System.Globalization;

namespace Orvel;

/// <summary>All conditions that can give a star. Scripts may answer in its place.</summary>
public sealed class BattleStar : Singleton<BattleStar>
{
    const int Ally = 2;

    public readonly Dictionary<string, BattleStarStatus> mapStatus = [];

    public BattleStar()
    {
        Add("Pass", 0, "胜利通关");
        Add("HPAbove", 3, "生命值不低于#REQ#", true);
        Add("TimeBelow", 2, "#REQ#秒内通关");
        Add("TimeAbove", 1, "坚持#REQ#秒");
        Add("KillCount", 1, "击杀#REQ#敌人");
        Add("PlayerMaxCombo", 1, "达成#REQ#次连击");
        Add("BeHitLessThan", 2, "被击不超过#REQ#次");
        Add("IsKillBossByUltimate", 0, "大招击杀过关");
        Add("FriendHPAbove", 3, "队友生命值不低于#REQ#", true);
        Add("HitFromBackCount", 1, "达成#REQ#次背后攻击");
        Add("HitWhenFlyCount", 1, "达成#REQ#次空中追击");
        Add("HitWhenAttCount", 1, "达成#REQ#次破招");
        Add("HitHighCount", 1, "达成#REQ#次击飞");
        Add("UltimateCount", 1, "释放觉醒技能#REQ#次");
        Add("CounterCount", 1, "达成#REQ#次反击");
        Add("SummonTriggerAuroraCount", 1, "释放#REQ#次特性援助");
        Add("SummonCount", 1, "释放#REQ#次援助");
    }

    void Add(string cond, int compare, string text, bool percent_req = false) =>
        mapStatus[cond] = new(cond, compare, text, percent_req);

    /// <summary>How far a condition is met now. Without a clone the catalogue's own entry carries the answer.</summary>
    public BattleStarStatus? GetStatus(string name, string sreq, bool bFillText, bool bClone)
    {
        int req = Number(sreq);
        var status = Find(name, req, bClone);
        if (status != null)
            FillNumbers(status, bFillText);
        return Ask("BattleStarLua.GetStatus", ScriptUtils.GetParams3(name, req, status)) ?? status;
    }

    /// <summary>Only what is asked for.</summary>
    public BattleStarStatus? GetBrief(string name, string req)
    {
        var status = Find(name, Number(req), false);
        if (status != null)
            FillBrief(status);
        return Ask("BattleStarLua.GetBrief", ScriptUtils.GetParams3(name, req, status)) ?? status;
    }

    public BattleStarStatus? GetStatusNoBattle(string name) => mapStatus.GetValueOrDefault(name);

    static int Number(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int v) ? v : 0;

    BattleStarStatus? Find(string name, int req, bool bClone)
    {
        if (!mapStatus.TryGetValue(name, out var status))
            return null;

        if (bClone)
            status = status.Clone();
        status.req = status.percent_req ? req / 100 : req;
        return status;
    }

    static BattleStarStatus? Ask(string function, object?[] args) =>
        ScriptMgr.Instance.ScriptStaticCall(function, args, out object? answer) ? answer as BattleStarStatus : null;

    public void FillNumbers(BattleStarStatus bs, bool bFillText)
    {
        if (Battle.Cur is not { } battle || battle.GetSelfPlayer() is not { } self || !self.IsAlive())
            return;

        switch (bs.cond)
        {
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
                float life = bs.cond == "HPAbove" ? self.GetHPR() : battle.GetPlayerByID(Ally)?.GetHPR() ?? 0;
                bs.cur = (int)MathF.Floor(life * 100);
                bs.prog = life;
                bs.succ = life >= bs.req * 0.01f;
                break;
            default:
                if (Count(bs.cond, battle) is not { } count)
                    return;
                bs.cur = count;
                bs.succ = bs.compare == 2 ? count <= bs.req : count >= bs.req;
                // Against nothing there is no progress, only done or not.
                bs.prog =
                    bs.req != 0 ? (float)count / bs.req
                    : bs.succ ? 1
                    : 0;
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

    public void FillBrief(BattleStarStatus bs)
    {
        if (mapStatus.ContainsKey(bs.cond) && bs.compare != 0)
            bs.numbertext = bs.compare == 3 ? $"{bs.req}%" : $"{bs.req}";
    }
}
