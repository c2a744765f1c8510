/*
 * Drives a battle frame by frame from OnStep: keys steer the hero first, then at most one enemy is
 * sent, and only then does BattleStage advance the battle, so both take effect in the same frame.
 * OnLateStep finishes the battle's frame. The battle and hero fields must be set before the first
 * step, since nothing here checks them for null.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Steps the battle and keeps enemies coming.</summary>
sealed class Brawl : Component
{
    /// <summary>
    /// The test includes this number, so a count of 4 still brings one more.
    /// </summary>
    const int MostEnemies = 4;

    static readonly (Key Key, ePlayerSkillChain Chain)[] keys =
    [
        (Key.J, ePlayerSkillChain.attack),
        (Key.U, ePlayerSkillChain.combo1),
        (Key.I, ePlayerSkillChain.combo2),
        (Key.O, ePlayerSkillChain.combo3),
    ];

    public Battle battle = null!;
    public PlayerObj hero = null!;
    int sent;

    protected override void OnStep()
    {
        Steer();
        if (battle.mPlayerManager!.GetAlivePlayerCount() <= MostEnemies)
            Send(sent++);
        BattleStage.Step(battle);
    }

    void Steer()
    {
        Vector2 way = WalkKeys.Way;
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
        // This comes after StartAI so that it sees the AI as that call left it. With no walking
        // key held, the zero direction is passed on too.
        if (hero.mAI == null)
            hero.mInput!.SteerTo(way);
    }

    /// <summary>Every seventh enemy is a brute, and otherwise every third a thrower.</summary>
    static int KindOf(int number)
    {
        // Tested first because the two rules overlap: number 20 fits both and becomes a brute.
        if (number % 7 == 6)
            return Cast.Brute;

        return number % 3 == 2 ? Cast.Thrower : Cast.Footman;
    }

    /// <summary>Enemies come from the right and from the left in turn.</summary>
    void Send(int number)
    {
        const float Distance = 8;
        int kind = KindOf(number);
        bool fromRight = number % 2 == 0;
        Vector3 at = hero.GetPos();
        // The second part is depth, from -2 to 2: number 7 comes from the left at depth 0.
        var wanted = new Vector2(at.X + (fromRight ? Distance : -Distance), number % 5 - 2);
        Vector2 place = AIUtil.ClampMoveDestToRegion(new(at.X, at.Z), wanted, AIUtil.NoSectionHint);
        float face = fromRight ? Facing.Left : Facing.Right;
        var enemy = battle.SpawnNPCAndSend(new() { npcidx = kind, attr = kind }, 1, 0, new(place.X, 0, place.Y), face);
        if (enemy?.mPlayerObj is not NPCObj npc)
            return;

        npc.SetTeam(Teams.Enemy, false);
        npc.NPCInitDefaultAI();
    }

    protected override void OnLateStep() => battle.OnLateUpdate();
}
