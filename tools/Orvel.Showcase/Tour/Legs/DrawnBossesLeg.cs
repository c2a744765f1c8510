/*
 * Spawns three bosses one after another into the same practice room. Meet must leave the room
 * without a boss and the hero on his feet, because the next round starts from there.
 */
using System.Numerics;

namespace Orvel.Showcase;

/// <summary>Each boss that Kiln Heart can pick at random, alone with a hero who stands still.</summary>
sealed class DrawnBossesLeg : MovesLeg
{
    const int Group = 7;
    const float FaceLeft = -90;

    static readonly (string Name, int Serial)[] bosses = [("ember", 509), ("celadon", 510), ("gold", 511)];

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterEmptyPractice();
        foreach (var (name, serial) in bosses)
            yield return Meet(name, serial);
    }

    IEnumerable<object> Meet(string name, int serial)
    {
        Battle battle = Battle.Cur!;
        // Full life makes the ratio exactly 1, so a ratio below 1 can only come from a blow struck
        // in this round, not from the boss before.
        Hero.SetHP(Hero.mAttr!.GetMaxHp());
        PlayerObj boss = battle.SpawnSceneNPCInstance(
            serial,
            Group,
            Hero.GetPos() + Vector3.UnitX * 4,
            FaceLeft,
            null
        )!;
        Check(battle.GetBoss() == boss, $"the {name} one is the boss");
        yield return new Step($"the {name} boss hurts the hero", () => Hero.GetHPR() < 1, 40, Quick: true);
        yield return Pause(0.3f);
        yield return Picture(name);
        battle.InstantKillQuiet(boss);
        yield return Soon("the hero stands again", () => Stands(Hero));
    }
}
