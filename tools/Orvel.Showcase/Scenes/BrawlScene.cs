/*
 * Runs an endless fight in the yard. Build enters the strengths of the enemy kinds, spawns the
 * hero with an AI, sets the battle running and hands both to a Brawl. In each frame Brawl reads
 * the keys, sends an enemy if few fighters are left and then steps the fight, so that input and
 * newcomers count in the same frame.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A hero among enemies, without a stage's rules: they come, circle, strike and fall, and others follow. W, A, S and D and J, U, I, O take the hero over.</summary>
static class BrawlScene
{
    const int Flint = 105;
    const int Level = 1;

    public static void Build() =>
        FightStage.Open(
            "kilnyard/kilnyard",
            fight =>
            {
                var kinds = new Config.RoleAttrCalc();
                foreach (int kind in Brawl.Kinds)
                    kinds.Item.Add(
                        new Config.RoleAttrCalc.Types.Item
                        {
                            Idx = kind,
                            Lvl = Level,
                            BehitkillC = kind == Brawl.Brute ? 12 : 5,
                            KillplayerC = 30,
                        }
                    );
                // Set before any enemy is spawned, so that Send finds an entry for each kind it
                // picks.
                NPCRoleConf.Instance.SetRoleAttrCalc(kinds);

                PlayerObj hero = FightStage.SpawnHero(fight, Flint);
                hero.StartAI("PlayerAI_SelfPVE2");
                fight.mState = (int)Battle.State.run;

                var brawl = new Node("Brawl").Add<Brawl>();
                brawl.fight = fight;
                brawl.hero = hero;
                ((BattleScene)fight.mGameScene!).SetMainCamToMainPlayer(hero);
            }
        );
}

/// <summary>Steps the fight and keeps enemies coming.</summary>
sealed class Brawl : Component
{
    public const int Footman = 2010;
    public const int Thrower = 2020;
    public const int Brute = 2030;
    public static readonly int[] Kinds = [Footman, Thrower, Brute];

    const int Most = 4;
    const int Enemies = 2;
    static readonly (Key Key, ePlayerSkillChain Chain)[] keys =
    [
        (Key.J, ePlayerSkillChain.attack),
        (Key.U, ePlayerSkillChain.combo1),
        (Key.I, ePlayerSkillChain.combo2),
        (Key.O, ePlayerSkillChain.combo3),
    ];

    public Battle fight = null!;
    public PlayerObj hero = null!;
    int sent;

    protected override void OnStep()
    {
        Steer();
        // Sends at most one enemy per step, so the field fills over several frames instead of all
        // at once.
        if (fight.mPlayerManager!.GetAlivePlayerCount() <= Most)
            Send(sent++);
        FightStage.Step(fight);
    }

    /// <summary>
    /// Any walk or skill key starts the AI with an empty name in place of the fighting one, and
    /// nothing here brings that one back. While the hero has no AI, the direction is passed on even
    /// when it is zero, so that he stops when the keys are let go.
    /// </summary>
    void Steer()
    {
        var way = new Vector2(
            (Input.Held(Key.D) ? 1 : 0) - (Input.Held(Key.A) ? 1 : 0),
            (Input.Held(Key.W) ? 1 : 0) - (Input.Held(Key.S) ? 1 : 0)
        );
        bool taken = way != default;
        foreach (var (key, chain) in keys)
        {
            if (!Input.Down(key))
                continue;

            hero.InvokeSkillChain((int)chain, false);
            taken = true;
        }
        if (taken)
            hero.StartAI("");
        if (hero.mAI == null)
            hero.mInput!.SteerTo(way);
    }

    void Send(int number)
    {
        // The brute is tested first and wins where both rules fit: number 20 has 20 % 7 = 6 and 20
        // % 3 = 2, and becomes a brute. Numbers 0 to 6 give footman, footman, thrower, footman,
        // footman, thrower, brute.
        int kind =
            number % 7 == 6 ? Brute
            : number % 3 == 2 ? Thrower
            : Footman;
        bool right = number % 2 == 0;
        Vector3 at = hero.GetPos();
        // Even numbers come from 8 to the hero's right, odd ones from 8 to his left, each facing
        // him. The depth cycles from -2 to 2 in the yard's own coordinates, not the hero's. The
        // place is clamped before it is used.
        Vector2 place = AIUtil.ClampMoveDestToRegion(new(at.X, at.Z), new(at.X + (right ? 8 : -8), number % 5 - 2), -1);
        if (
            fight
                .SpawnNPCAndSend(new() { npcidx = kind, attr = kind }, 1, 0, new(place.X, 0, place.Y), right ? 270 : 90)
                ?.mPlayerObj
            is not NPCObj npc
        )
            return;

        // The team is set before the AI starts, so that it begins on the right side. If the spawn
        // fails, the number is used up and a later step tries the next one.
        npc.SetTeam(Enemies, false);
        npc.NPCInitDefaultAI();
    }

    protected override void OnLateStep() => fight.OnLateUpdate();
}
