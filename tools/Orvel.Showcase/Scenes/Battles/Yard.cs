using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A hero in the yard of kilns, with the steps and the camera of a battle and none of its rules: the base of scenes
/// about what fighters do to each other.
/// </summary>
abstract class Yard : Component
{
    protected virtual int Hero => Cast.Flint;
    protected Battle battle = null!;
    protected PlayerObj hero = null!;

    /// <summary>
    /// Opens a scene of this kind. Enemies of the kind <paramref name="enemy"/> take thousands of blows there.
    /// </summary>
    public static void Open<T>(int enemy)
        where T : Yard, new() =>
        BattleStage.Open(_ =>
        {
            BattleStage.SetStrengths((enemy, Blows: 9999));
            new Node(typeof(T).Name).Add<T>();
        });

    protected override void OnCreated()
    {
        battle = Battle.Cur!;
        battle.mItemDropMgr.Init();

        hero = BattleStage.Begin(battle, Hero);
    }

    protected PlayerObj Enemy(int kind, Vector3 at, string born = "")
    {
        var enemy = battle.SpawnNPCAndSend(
            new()
            {
                npcidx = kind,
                attr = kind,
                borneff = born,
            },
            1,
            0,
            at,
            Facing.Left
        )!;
        enemy.SetTeam(Teams.Enemy);
        return enemy.mPlayerObj!;
    }

    protected override void OnStep() => BattleStage.Step(battle);

    protected override void OnLateStep() => battle.OnLateUpdate();
}
