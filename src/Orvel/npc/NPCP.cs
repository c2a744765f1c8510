namespace Orvel;

/// <summary>An NPC that looks like a hero, weapons included.</summary>
public sealed class NPCP(GameRole? role, RoleNPCConfItem? row, GameMode? mode) : NPCWithHeroModel(role, row, mode)
{
    public override void _BuildPlayerMainComp() =>
        AddMainComp<NPCPObj>(static npc => new PlayerInput(npc), RowMoveSpeed);

    /// <summary>Gives the NPC the weapons of its row, but only in a battle.</summary>
    protected override void BuildWeapons()
    {
        if (!mPlayerObj.IsAlive() || mRoleNPCConf is not { } row || mPlayerObj.Battle is not { } battle)
            return;

        if (row.weaponactid != 0 && battle.SpawnWeaponObj(row.weaponmodel, row.weaponactid) is { } own)
        {
            mPlayerObj.SetPermanentWeapon(own, false);
            own.bHitDrop = false;
        }
        bool carries = row.weapondropactid != 0 && row.weapondropmodel != "";
        if (carries && battle.SpawnWeaponObj(row.weapondropmodel, row.weapondropactid) is { } carried)
        {
            mPlayerObj.PickWeapon(carried);
            carried.bHitDrop = false;
        }
    }
}
