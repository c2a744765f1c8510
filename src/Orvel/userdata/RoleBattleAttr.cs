using Vorn.Lua;

namespace Orvel;

/// <summary>What a character brings into a fight. Rates are fractions.</summary>
[Script]
public sealed partial class RoleBattleAttr
{
    public int lvl, hp, atk, def, atkdev;
    public float dodge, crir, crirres, criv, crivres, desr, desv, desres, damaddr, damresist;
    public int combat;

    public RoleBattleAttr Clone() => (RoleBattleAttr)MemberwiseClone();
}
