namespace Orvel;

// Takes over ustates and NPCs from another player's battle, for scripts that receive them.
public partial class Battle
{
    /// <summary>
    /// Gives a character the ustate of a received record. If the character has this ustate already, it is replaced.
    /// </summary>
    public void RecvUstate(Battlesync.Ustate? us)
    {
        if (us == null || !float.IsFinite(us.Udur) || !float.IsFinite(us.Ustr))
            return;
        if (GetPlayerByID(us.Player) is not { IsHPZero: false, mUstateMgr: { } ustates })
            return;

        var caster = GetPlayerByID(us.Plattacker);
        var source = caster?.mBattleSkills is { } skills
            ? SkillStartSrcSt.CreateFromPlayerAndSkit(caster, skills.GetSkill(us.Skidx))
            : new() { caster = caster };
        ustates.Remove(us.Uid);
        ustates.AddUstate(new(us.Uid, us.Udur, us.Ustr, us.Uoverlap, source));
    }

    /// <summary>
    /// Adds an NPC from a received record, unless a character has that id already. The id of a visible NPC is cut to 32
    /// bits.
    /// </summary>
    public void RecvSpawnNPC(Battlesync.SpawnNPC? sp)
    {
        if (sp == null || GetPlayerByID(sp.Id) != null)
            return;

        // The sum is finite only when each of its parts is.
        if (!float.IsFinite(sp.X + sp.Y + sp.Z + sp.Lvl + sp.Attrref + sp.Hiddenstr))
            return;

        if (sp.Ishidden)
        {
            CreateHiddenNPC_Imp(sp.Id, sp.Npcidx, sp.Lvl, sp.Hiddenstr);
            return;
        }
        var row = new SceneNpcConfItem
        {
            npcidx = sp.Npcidx,
            attr = sp.Attr,
            attrref = sp.Attrref,
        };
        mPlayerManager?.SpawnBySceneNPCConf(
            unchecked((int)sp.Id),
            sp.Lvl,
            sp.GroupId,
            new(sp.X, sp.Y, sp.Z),
            sp.Face,
            row
        );
    }
}
