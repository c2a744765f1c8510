namespace Orvel;

/// <summary>What a character brings into a battle. Rates are fractions.</summary>
public sealed class RoleBattleAttr
{
    public int lvl;
    public int hp;
    public int atk;
    public int def;
    public int atkdev;
    public float dodge;
    public float crir;
    public float crirres;
    public float criv;
    public float crivres;
    public float desr;
    public float desv;
    public float desres;
    public float damaddr;
    public float damresist;
    public int combat;

    public RoleBattleAttr Clone() => (RoleBattleAttr)MemberwiseClone();

    /// <summary>
    /// Made from the total attributes of a role. Without any, the character still has one point of life.
    /// </summary>
    public static RoleBattleAttr FromGameAttr(GameAttr? gat, int lvl)
    {
        if (gat == null)
            return new() { lvl = lvl, hp = 1 };

        return new()
        {
            lvl = lvl,
            hp = Math.Max(1, gat.hp),
            atk = gat.atk,
            def = gat.def,
            atkdev = gat.atkdev,
            crir = gat.crir * 0.0001f,
            crirres = gat.crirres * 0.0001f,
            criv = gat.criv * 0.0001f,
            crivres = gat.crivres * 0.0001f,
            desr = gat.desr * 0.0001f,
            desv = gat.desv * 0.0001f,
            desres = gat.desres * 0.0001f,
            damaddr = gat.damaddr * 0.0001f,
            damresist = gat.damresist * 0.0001f,
            combat = gat.combat,
        };
    }

    /// <summary>Made from a row of an attribute table, whose rates are fractions already.</summary>
    public static RoleBattleAttr FromNPCRoleAttrRef(RoleAttrRow? attrref, int lvl) =>
        new()
        {
            lvl = lvl,
            hp = Math.Max(1, attrref?.Hp ?? 0),
            atk = attrref?.Atk ?? 0,
            def = attrref?.Def ?? 0,
            crir = attrref?.Crir ?? 0,
            criv = attrref?.Criv ?? 0,
        };
}
