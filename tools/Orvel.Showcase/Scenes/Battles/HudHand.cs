/*
 * Plays a timed show for the HUD in the running battle. OnStep waits until battle, player and UI
 * exist, then lets Begin set the scene, runs the beats that are due and adds quick blows between
 * seconds 1 and 5. Damage goes through Strike, which changes HP and tells the HUD. After 15
 * seconds Begin winds the clock back, but keeps the enemies it brought the first time.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Brings enemies who only stand there, and stages events that the HUD shows. It starts over after a quarter of a
/// minute.
/// </summary>
sealed class HudHand : Component
{
    const int Burning = 320;
    const int Combo = (int)ePlayerSkillChain.combo1;
    const int RoundSeconds = 15;

    /// <summary>
    /// Must stay sorted by time, because OnStep stops at the first beat that is not due yet.
    /// </summary>
    static readonly (float At, Action<HudHand> What)[] beats =
    [
        (0.1f, hand => hand.Screen.mProcessTipText?.ShowText("清掉第一波", "8/11", 1)),
        (0.4f, hand => hand.hero.mUstateMgr?.AddUstate(Burning, 6, 0, 3, null, null)),
        (1.0f, hand => hand.Cool(Combo, 6.4f)),
        (1.2f, hand => hand.Cool(Combo + 1, 0.9f)),
        (1.5f, hand => hand.Strike(hand.boss, hand.hero, 164)),
        (2.0f, hand => hand.Heal(85)),
        (2.2f, hand => hand.Strike(hand.boss, hand.hero, 540)),
        (4.5f, hand => hand.Screen.mUIBattleEff?.ShowComboKill(3)),
        (5.0f, hand => hand.Screen.ShowStartEffect()),
        (7.5f, hand => hand.Screen.ShowUISkillEffect(new("Type=Ultra;Cls=105i"))),
        (9.0f, hand => hand.Screen.ShowClearEffect()),
        (11.5f, hand => hand.Screen.ShowBossDetailUI($"idx={Cast.King}i")),
    ];

    PlayerObj hero = null!;
    PlayerObj boss = null!;
    PlayerObj[] foes = [];
    float time;
    float nextBlow;
    int next;

    UIBattle Screen => Battle.UI!;

    /// <summary>
    /// The node has to outlive the change of scene, as HudScene loads the battle's scene right
    /// after creating it.
    /// </summary>
    protected override void OnCreated() => Node.Persist();

    protected override void OnStep()
    {
        GameContext.mNetPackSessionMgr?.Clear(); // there is no server to answer the requests
        if (Battle.Cur is not { } battle || battle.GetSelfPlayer() is not { } self || Battle.UI == null)
            return;

        // True at the first step with a player, and again if the battle's player becomes another
        // object.
        if (hero != self)
            Begin(battle, self);

        time += Clock.Delta;
        // A loop, so that a long frame plays all the beats it passed, in order, rather than one
        // per frame.
        for (; next < beats.Length && time >= beats[next].At; next++)
            beats[next].What(this);
        if (time is > 1 and < 5 && time > nextBlow)
            Blow();
        if (time > RoundSeconds)
            Begin(battle, self);
    }

    void Begin(Battle battle, PlayerObj self)
    {
        hero = self;
        time = 0;
        next = 0;
        nextBlow = 0;
        Engine.Destroy(battle.mGameScene?.mBC);
        hero.mAttr!.OverrideBattleAttr(new() { hp = 1260, lvl = 12 });
        hero.SetSP(64, 0);
        // Later rounds find foes filled and reuse the same enemies, so their number does not grow
        // every 15 seconds.
        if (foes.Length == 0)
        {
            var at = hero.GetPos();
            boss = Bring(battle, Cast.King, at + new Vector3(3.4f, 0, 0.6f), 9400);
            foes =
            [
                Bring(battle, Cast.Footman, at + new Vector3(-2.6f, 0, 1.2f), 300),
                Bring(battle, Cast.Footman, at + new Vector3(1.6f, 0, -1.6f), 300),
            ];
        }
        boss.SetHPToMax();
    }

    static PlayerObj Bring(Battle battle, int kind, Vector3 at, int life)
    {
        var made = battle.SpawnNPC(kind, 1, 6, at, 0, null)!;
        made.mAttr!.OverrideBattleAttr(new() { hp = life, lvl = 6 });
        // They face left and get no AI, so that nothing but the beats and blows drives the fight.
        made.SetFaceForce(Facing.Left);
        made.StopAI();
        return made;
    }

    /// <summary>
    /// Puts one skill slot on cooldown by hand: the time first, then the status. An empty slot is
    /// passed over.
    /// </summary>
    void Cool(int slot, float seconds)
    {
        if (hero.mBattleSkills?.GetChainByIndex(slot) is not { } chain)
            return;

        chain.SetChainCoolDown(seconds);
        chain.SetStatus((int)PlayerSkillChain.eChainStatus.cd);
    }

    void Heal(float life)
    {
        hero.SetHP(hero.GetHP() + life);
        Screen.ShowHeal(hero, life);
    }

    /// <summary>
    /// One of the hero's many quick blows. About one in seven is critical, and about one in seven goes to a footman.
    /// </summary>
    void Blow()
    {
        // Blows come at least 0.16 seconds apart, and at most one per frame.
        nextBlow = time + 0.16f;
        // Tenths of a second modulo 7. At 1.45 seconds, 14 % 7 = 0 gives the critical blow of 486;
        // at 1.75, 17 % 7 = 3 hits the first footman for 48 + 39 = 87; at 1.25, 12 % 7 = 5 hits
        // the boss for 113.
        int turn = (int)(time * 10) % 7;
        if (turn == 0)
            Strike(hero, boss, 486, isCritical: true);
        else
            Strike(hero, turn == 3 ? foes[0] : boss, 48 + turn * 13);
    }

    /// <summary>
    /// Shows a hit and subtracts its damage, but leaves the target at least 1 HP. A critical hit is shown as a counter,
    /// too.
    /// </summary>
    void Strike(PlayerObj attacker, PlayerObj target, float damage, bool isCritical = false)
    {
        var hit = new PlayerHitResult
        {
            plAttacker = attacker,
            plTarget = target,
            fDamage = damage,
            eDamageType = isCritical ? (int)eBattlePlayerDamageType.critical : 0,
            vHitPos = target.GetBeHitPos(),
            eDamageModifyType = isCritical ? (int)eBattlePlayerDamageModifyType.counter : 0,
        };
        // A target with 50 HP that takes 87 ends at 1, not at -37, so nobody dies in the middle of
        // the show. The HUD still gets the full 87.
        target.SetHP(MathF.Max(target.GetHP() - damage, 1));
        Screen.ShowHitResult(hit);
        // Only the hero's own hits count for his combo; the boss's blows skip this.
        if (attacker == hero)
            hero.mBattleUser?.mPlayerCombo.ProcPlayerCombo(hit);
    }
}
