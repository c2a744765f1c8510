namespace Orvel;

/// <summary>HP, SP and summons of a team's heroes, by role class, for scripts to fill and read.</summary>
public sealed class PlayerBattleHPSkillStatus
{
    /// <summary>Life and SP of one role class.</summary>
    public sealed class PlayerHPSPStatus
    {
        public int cls;
        public int hp;
        public int sp;
    }

    /// <summary>When and how often the hero of one role class can still be summoned.</summary>
    public sealed class PlayerSkStatus
    {
        public int cls;
        public float summon_cd;
        public int summon_times_remain;
    }

    public List<PlayerHPSPStatus> lstHPSPSt = [];
    public List<PlayerSkStatus> lstSkSt = [];

    public void AddUpdatePlayerAttr(PlayerObj pl)
    {
        int cls = pl.mOwner.RoleCls;
        var status = FindAttrByCls(cls);
        if (status == null)
            lstHPSPSt.Add(status = new() { cls = cls });
        status.hp = (int)MathF.Floor(pl.GetHP());
        status.sp = (int)MathF.Floor(pl.mAttr?.GetSP(0) ?? 0);
    }

    public void AddUpdateOneSkSt(PlayerObj owner, int cls, float cd, int casttimes)
    {
        var status = FindSkStByCls(cls);
        if (status == null)
            lstSkSt.Add(status = new() { cls = cls });
        status.summon_cd = cd;
        status.summon_times_remain = casttimes;
    }

    public PlayerHPSPStatus? FindAttrByCls(int cls) => lstHPSPSt.Find(status => status.cls == cls);

    public PlayerSkStatus? FindSkStByCls(int cls) => lstSkSt.Find(status => status.cls == cls);

    public PlayerBattleHPSkillStatus Clone() =>
        new()
        {
            lstHPSPSt = lstHPSPSt.ConvertAll(s => new PlayerHPSPStatus
            {
                cls = s.cls,
                hp = s.hp,
                sp = s.sp,
            }),
            lstSkSt = lstSkSt.ConvertAll(s => new PlayerSkStatus
            {
                cls = s.cls,
                summon_cd = s.summon_cd,
                summon_times_remain = s.summon_times_remain,
            }),
        };
}
