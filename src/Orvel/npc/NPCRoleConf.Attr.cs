namespace Orvel;

// NPCs have no attributes of their own. Tables say how many hits of a reference character kill them, and how many of
// their hits kill that character.
public sealed partial class NPCRoleConf
{
    /// <summary>Replaces a killplayer_c of 0 or less, with which the formula would fail.</summary>
    const float HitsForNoKill = 100;

    /// <summary>
    /// In <see cref="_NPCAttrCalc"/>, a critical hit does (1 + <c>Criv</c> + this) times the damage of a plain hit.
    /// </summary>
    const float CriticalExtra = 0.5f;

    /// <summary>A reference number counts as whole if it exceeds a whole number by less than this.</summary>
    const float LeastBlend = 0.01f;

    /// <summary>The rows of one reference character. The table must list them by rising level.</summary>
    public sealed class AttrStGroup
    {
        public int idx;
        public readonly List<RoleAttrRow> lstAttr = [];

        /// <summary>
        /// The attributes at a level: between two rows they are interpolated, and beyond the ends they stay the same.
        /// </summary>
        public RoleAttrRow? GetAttr(float lvl)
        {
            if (lstAttr.Count == 1 || lvl < lstAttr[0].Lvl)
                return RoleAttrClone(lstAttr[0]);
            if (lvl >= lstAttr[^1].Lvl)
                return RoleAttrClone(lstAttr[^1]);

            for (int i = 1; i < lstAttr.Count; i++)
            {
                var (lower, upper) = (lstAttr[i - 1], lstAttr[i]);
                if (lower.Lvl > lvl || lvl >= upper.Lvl)
                    continue;

                var row = Blend(lower, upper, lower.Lvl, upper.Lvl, lvl);
                row.Idx = upper.Idx;
                return row;
            }
            return null;
        }
    }

    /// <summary>One kind of NPC: a row for each level says how strong it is against the reference character.</summary>
    public sealed class AttrNPCGroup
    {
        public int idx;
        public readonly List<RoleAttrCalcRow> lstAttrCalc = [];

        /// <summary>The row of that level, or the first row if there is none.</summary>
        public RoleAttrCalcRow GetAttrRef(int level)
        {
            foreach (var row in lstAttrCalc)
                if (row.Lvl == level)
                    return row;
            return lstAttrCalc[0];
        }
    }

    /// <summary>
    /// Returns the attributes at a level of the NPC kind <paramref name="attrtp"/>, calculated against the reference
    /// character <paramref name="attrref"/>. A number such as 2.5 blends the characters 2 and 3. Null, with an error in
    /// the log, when a table lacks the kind or the reference character.
    /// </summary>
    public RoleAttrRow? GetAttr(
        float attrtp,
        float attrref,
        float lvl,
        float scenestr_att,
        float scenestr_def,
        float scenestr_hp
    )
    {
        if (!mapNPCAttr.TryGetValue((int)attrtp, out var kind))
        {
            Error($"attrtp Not Found:{attrtp}");
            return null;
        }
        return _NPCAttrCalc(
            GetAttrRefOnly(attrref, lvl),
            kind.GetAttrRef(Nearest(lvl)),
            scenestr_att,
            scenestr_def,
            scenestr_hp
        );
    }

    public RoleAttrRow? GetAttrNoRef(int attrtp, float lvl) => GetAttr(attrtp, 1, lvl, 1, 1, 1);

    public RoleAttrRow? GetAttrRefOnly(float attrref, float lvl)
    {
        int key = (int)MathF.Floor(attrref);
        bool between = attrref - key >= LeastBlend;
        int nextKey = between ? key + 1 : key;
        if (!mapStAttr.TryGetValue(key, out var lower) || !mapStAttr.TryGetValue(nextKey, out var upper))
        {
            Error($"grst Not Found:{key},{lvl}");
            return null;
        }
        var row = lower.GetAttr(lvl);
        if (!between || row == null || upper.GetAttr(lvl) is not { } next)
            return row;

        return Blend(row, next, key, nextKey, attrref);
    }

    public RoleAttrCalcRow? GetRoleAttrCalc(int idx, int lvl)
    {
        if (mapNPCAttr.Count == 0)
            return null;
        if (mapNPCAttr.TryGetValue(idx, out var kind))
            return kind.GetAttrRef(lvl);

        Error($"GetRoleAttrCalc idx Not Found:{idx}");
        return null;
    }

    static void Error(string text) => LogMgr.LogError(LogMgr.LOG_DEVELOPER, text, true);

    static RoleAttrRow Blend(RoleAttrRow low, RoleAttrRow high, int from, int to, float at) =>
        new()
        {
            Idx = low.Idx,
            Lvl = low.Lvl,
            Atk = AttrLerp(low.Atk, high.Atk, from, to, at),
            Hp = AttrLerp(low.Hp, high.Hp, from, to, at),
            Def = AttrLerp(low.Def, high.Def, from, to, at),
            Crir = AttrLerpF(low.Crir, high.Crir, from, to, at),
            Criv = AttrLerpF(low.Criv, high.Criv, from, to, at),
            Miss = AttrLerpF(low.Miss, high.Miss, from, to, at),
        };

    /// <summary>Halves go to the even neighbour.</summary>
    static int Nearest(float v) => (int)MathF.Round(v);

    // At both ends the result is exact, and equal levels do not divide by 0.
    public static int AttrLerp(int vmin, int vmax, int lvlmin, int lvlmax, float lvl) =>
        lvl == lvlmin || lvlmin == lvlmax ? vmin
        : lvl == lvlmax ? vmax
        : vmin + Nearest((lvl - lvlmin) * (vmax - vmin) / (lvlmax - lvlmin));

    public static float AttrLerpF(float vmin, float vmax, int lvlmin, int lvlmax, float lvl) =>
        lvl == lvlmin || lvlmin == lvlmax ? vmin
        : lvl == lvlmax ? vmax
        : vmin + (vmax - vmin) * (lvl - lvlmin) / (lvlmax - lvlmin);

    public static RoleAttrRow RoleAttrClone(RoleAttrRow row) =>
        new()
        {
            Idx = row.Idx,
            Lvl = row.Lvl,
            Hp = row.Hp,
            Atk = row.Atk,
            Def = row.Def,
            Crir = row.Crir,
            Criv = row.Criv,
            Miss = row.Miss,
        };

    /// <summary>
    /// Calculates the attributes of an NPC; its HP may come out below 0. If the scene's factors are 1, the reference
    /// character kills the NPC with <c>BehitkillC</c> hits on average, critical hits included. The NPC kills the
    /// reference character with <c>KillplayerC</c> hits on average, misses included, if none of them is critical.
    /// </summary>
    public static RoleAttrRow? _NPCAttrCalc(
        RoleAttrRow? reference,
        RoleAttrCalcRow? kind,
        float scenestr_att,
        float scenestr_def,
        float scenestr_hp
    )
    {
        if (reference == null || kind == null)
            return null;

        float hits = kind.KillplayerC;
        float landed = 1 - reference.Miss;
        if (hits <= 0 || landed <= 0)
        {
            LogMgr.LogOnce(
                LogMgr.LOG_DEVELOPER,
                $"NPC kind {kind.Idx} against reference {reference.Idx} never kills: "
                    + $"counted as {HitsForNoKill} hits and no dodging"
            );
            if (hits <= 0)
                hits = HitsForNoKill;
            if (landed <= 0)
                landed = 1;
        }
        int def = (int)MathF.Floor(reference.Def * scenestr_def);
        float critical = 1 + reference.Crir * (reference.Criv + CriticalExtra);
        return new()
        {
            Idx = reference.Idx,
            Lvl = kind.Lvl,
            Def = def,
            Atk = (int)MathF.Floor((reference.Hp / hits / landed + reference.Def) * scenestr_att),
            Hp = (int)MathF.Floor(kind.BehitkillC * (critical * (reference.Atk - def)) * scenestr_hp),
            Crir = reference.Crir,
            Criv = reference.Criv,
            Miss = reference.Miss,
        };
    }
}
