/*
 * Casts four skills with three heroes in turn, first alone and then with other keys pressed, and
 * demands the same number of blows both times. Play enters the practice, attaches the leg as
 * listener to the current hero and names the skill in slot. OnHit then counts into blows while
 * Cast waits.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Whoever presses other keys during a skill loses none of its blows.</summary>
sealed class HammeringLeg : MovesLeg, PlayerBattleEventNotifier.Listener
{
    const int Heroes = 3;
    const int Glaze = 3;

    static readonly (Key Key, ePlayerSkillChain Slot)[] skills =
    [
        (Key.H, ePlayerSkillChain.combo1),
        (Key.U, ePlayerSkillChain.combo2),
        (Key.I, ePlayerSkillChain.combo3),
        (Key.O, ePlayerSkillChain.ultra),
    ];

    int slot;
    int blows;

    void PlayerBattleEventNotifier.Listener.OnHit(PlayerHitResult result)
    {
        // A hit without a skill item compares null with slot, which is false, so it does not
        // count.
        if (result.SkillItem?.SkillType == slot)
            blows++;
    }

    void PlayerBattleEventNotifier.Listener.OnBeHit(PlayerHitResult result) { }

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        for (int row = 0; row < Heroes; row++)
        {
            if (row > 0)
                yield return ChooseHero(row);
            yield return EnterPractice();
            Dummies.ForEach(dummy => dummy.mAttr!.bNoGrab = true);
            Hero.mBattleEvNotifier.AddListener(this);
            foreach (var (key, chain) in skills)
            {
                slot = (int)chain;
                yield return Cast(key);
                // The second Cast sets blows to zero, so the first count must be copied before it.
                int alone = blows;
                yield return Cast(key, Key.N, Key.J, Key.D1);
                // Without alone > 0, two casts that hit nothing would pass as 0 of 0.
                Check(alone > 0 && blows == alone, $"{Hero.cls} lands {blows} of {alone} blows with {key}");
            }
            yield return Back();
            yield return Tap("UIPause/Leave");
            yield return LobbyStands();
        }
    }

    /// <summary>Holds the key of a skill for as long as the skill lasts, and presses the others in turn.</summary>
    IEnumerable<object> Cast(Key skill, params Key[] others)
    {
        const int beat = 5;
        yield return LineUp(new Vector2(1.6f, 0));
        Battle.BattleUsableItemMgr!.AddItemByIdx(Glaze, 3);
        for (int i = 0; i < Hero.mBattleSkills!.arSkillChain.Length; i++)
            Hero.mBattleSkills.RenewSkillChain(i);
        Hero.SetSP(FullFire, 0);
        blows = 0;
        int start = Clock.Frame;
        int end = FrameIn(4);
        Hand.Hold(skill);
        yield return new Step(
            $"{skill} is over",
            () =>
            {
                int beats = (Clock.Frame - start) / beat;
                // Three other keys make a cycle of six beats, 30 frames: the first is down in beat
                // 1, the second in beat 3, the third in beat 5, and none in beats 0, 2 and 4. With
                // no other keys the loop does not run, so nothing is divided by zero.
                for (int i = 0; i < others.Length; i++)
                    if (beats % (2 * others.Length) == 2 * i + 1)
                        Hand.Hold(others[i]);
                    else
                        Hand.Release(others[i]);
                return Clock.Frame >= end;
            },
            10,
            Quick: true
        );
        Hand.ReleaseAll();
    }
}
