using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A hero in the yard of kilns, with the steps and the camera of a fight and none of its rules: the base of scenes about what fighters do to each other.</summary>
abstract class Yard : Component
{
    const int Flint = 105;
    const int Enemies = 2;

    protected virtual int Hero => Flint;
    protected Battle fight = null!;
    protected PlayerObj hero = null!;

    /// <summary>The enemies that will come do not die of blows.</summary>
    public static void Open<T>(int enemy)
        where T : Yard, new() =>
        FightStage.Open(
            "kilnyard/kilnyard",
            _ =>
            {
                var kinds = new Config.RoleAttrCalc();
                kinds.Item.Add(
                    new Config.RoleAttrCalc.Types.Item
                    {
                        Idx = enemy,
                        Lvl = 1,
                        BehitkillC = 9999,
                        KillplayerC = 30,
                    }
                );
                NPCRoleConf.Instance.SetRoleAttrCalc(kinds);
                new Node(typeof(T).Name).Add<T>();
            }
        );

    protected override void OnCreated()
    {
        fight = Battle.Cur!;
        fight.mItemDropMgr.Init();

        hero = FightStage.SpawnHero(fight, Hero);
        fight.mState = (int)Battle.State.run;
        ((BattleScene)fight.mGameScene!).SetMainCamToMainPlayer(hero);
    }

    protected PlayerObj Enemy(int kind, Vector3 at, string born = "")
    {
        var enemy = fight.SpawnNPCAndSend(
            new()
            {
                npcidx = kind,
                attr = kind,
                borneff = born,
            },
            1,
            0,
            at,
            270
        )!;
        enemy.SetTeam(Enemies);
        return enemy.mPlayerObj!;
    }

    protected override void OnStep() => FightStage.Step(fight);

    protected override void OnLateStep() => fight.OnLateUpdate();
}
