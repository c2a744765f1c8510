/*
 * Hands records of another fight to the running one and checks what it takes over. The constructor
 * loads a single Ustate row, 7, enters the fight and keeps the fighters 1 and 2, so records can
 * name them by number. Each test then passes records to RecvUstate or RecvSpawnNPC and reads the
 * outcome from the target's state manager or from the fight itself.
 */
namespace Orvel.Tests;

/// <summary>What a fight takes over from records of another one.</summary>
public sealed class BattleSyncTests : FightState
{
    readonly PlayerObj target;
    readonly PlayerObj caster;

    public BattleSyncTests()
        : base([.. npcTexts, ("Ustate", """<Root><UstateList><Ustate id="7"/></UstateList></Root>""")])
    {
        SetNPCStrength(1, 4);
        Enter();
        (target, caster) = (Fighter(1, 1), Fighter(2, 2));
    }

    [Fact]
    public void A_ustate_from_a_record_replaces_the_running_one()
    {
        // The running state differs from the record below in each value, 99 against 5, 9 against 2
        // and 3 against 1, so a value that was kept or added up instead of replaced would show.
        target.mUstateMgr!.AddUstate(
            new UstateStartParam
            {
                nUstateID = 7,
                fDuration = 99,
                fStrengthInit = 9,
                nOverlap = 3,
            }
        );
        fight.RecvUstate(
            new()
            {
                Player = 1,
                Uid = 7,
                Udur = 5,
                Ustr = 2,
                Uoverlap = 1,
                Plattacker = 2,
                Skidx = 404,
            }
        );
        var now = target.mUstateMgr.Find(7)!;
        Assert.Equal(5f, now.TimeRemain);
        Assert.Equal(2f, now.Strength);
        Assert.Equal(1, now.Overlap);
        // The record names its caster only by the number 2, which has to be resolved to the
        // fighter itself.
        Assert.Equal(caster, now.Caster);
    }

    [Fact]
    public void A_faulty_record_of_a_ustate_or_one_for_a_dead_character_changes_nothing()
    {
        var now = target.mUstateMgr!.AddUstate(7, 99, 1, 1, null, null)!;
        // None of these may touch the state: no record at all, a player who does not exist, and a
        // duration that is no number.
        foreach (
            var odd in (Battlesync.Ustate?[])
                [
                    null,
                    new() { Player = 99, Uid = 7 },
                    new()
                    {
                        Player = 1,
                        Uid = 7,
                        Udur = float.NaN,
                    },
                ]
        )
            fight.RecvUstate(odd);
        target.mAttr!.SetHP(0);
        // This record is sound in itself, so only the target's zero HP can be the reason for
        // ignoring it.
        fight.RecvUstate(
            new()
            {
                Player = 1,
                Uid = 7,
                Udur = 1,
            }
        );
        Assert.Same(now, target.mUstateMgr.Find(7));
    }

    [Fact]
    public void An_NPC_from_a_record_comes_once_with_the_low_half_of_its_id()
    {
        // The low 32 bits of (1L << 32) + 50 are 50, the id under which the NPC is found below.
        // Its level 3.6 becomes 4.
        fight.RecvSpawnNPC(
            new()
            {
                Id = (1L << 32) + 50,
                Npcidx = 5,
                Lvl = 3.6f,
                Face = 90,
                X = 2,
                GroupId = 4,
                Attrref = 1,
            }
        );
        var npc = fight.GetPlayerByID(50)!;
        Assert.Equal((90f, 4, 4), (npc.GetFace(), ((NPC)npc.mOwner).GroupID, npc.GetLevel()));
        // The id 50 is taken by now, so this record must neither replace the NPC nor add a second
        // one.
        fight.RecvSpawnNPC(
            new()
            {
                Id = 50,
                Npcidx = 5,
                Lvl = 1,
            }
        );
        // The low half of 1L << 40 is zero, yet the character is found when asked for by the same
        // id. GetNPCs still counts one.
        fight.RecvSpawnNPC(
            new()
            {
                Id = 1L << 40,
                Npcidx = 5,
                Lvl = 1,
                Ishidden = true,
                Hiddenstr = 1,
            }
        );
        Assert.Equal(
            (npc, 1, true),
            (fight.GetPlayerByID(50), fight.GetNPCs().Count, fight.GetPlayerByID(1L << 40) != null)
        );
    }
}
