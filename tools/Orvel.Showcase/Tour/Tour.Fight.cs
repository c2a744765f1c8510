/*
 * Lets the tour fight by itself, with one finger on the stick and another on the buttons. Fight
 * wraps a condition in a step, and while that is unmet each frame goes to Act, which picks the
 * nearest living enemy, steers towards it and presses a button in a fixed rhythm. The fingers stay
 * down between frames, so each way out of Act has to leave them as the next frame expects them.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

sealed partial class Tour
{
    const int PadFinger = 1;
    const int ButtonFinger = 2;
    /// <summary>
    /// Reach is the greatest distance along X for a blow, and Lane the greatest along Z, which is
    /// much narrower.
    /// </summary>
    const float Reach = 1.6f;
    const float Lane = 0.7f;

    static readonly ePlayerSkillChain[] skills =
    [
        ePlayerSkillChain.combo1,
        ePlayerSkillChain.combo2,
        ePlayerSkillChain.combo3,
        ePlayerSkillChain.ultra,
    ];

    /// <summary>
    /// Holds the stick's centre from the first touch, and counts only while the pad finger is down.
    /// </summary>
    Vector2 thumbRest;

    /// <summary>Runs, strikes and tries one skill after the other, until the condition holds.</summary>
    Step Fight(string until, Func<bool> done, float seconds = 180)
    {
        // Belongs to this one step and grows only in frames in which the hero acts, so a pause
        // does not shift the rhythm.
        int beat = 0;
        return new Step(
            until,
            () =>
            {
                if (done())
                {
                    hand.LiftAll();
                    return true;
                }
                if (
                    Battle.Cur is { mState: (int)Battle.State.run } battle
                    && battle.GetSelfPlayer() is { } hero
                    && hero.IsAlive()
                )
                    Act(battle, hero, beat++);
                else
                    hand.LiftAll();
                return false;
            },
            seconds,
            Quick: true
        );
    }

    void Act(Battle battle, PlayerObj hero, int beat)
    {
        PlayerObj? enemy = Nearest(battle, hero);
        if (enemy == null)
        {
            Steer(new Vector2(1, 0)); // the next wave waits further on
            hand.Lift(ButtonFinger);
            return;
        }
        Vector3 way = enemy.GetPos() - hero.GetPos();
        bool close = MathF.Abs(way.X) < Reach && MathF.Abs(way.Z) < Lane;
        // The sine of the angle gives the side he looks to: at 90 degrees it is 1, so an enemy at
        // X +1 is faced and one at X -1 is not.
        bool faces = MathF.Sin(hero.GetFace() * MathF.PI / 180) * way.X >= 0;
        if (close && faces)
            hand.Lift(PadFinger);
        else
            Steer(Vector2.Normalize(new(way.X, way.Z * 2)));

        // A press every few frames; now and then a skill in place of a blow.
        if (!close || beat % 8 >= 4)
        {
            hand.Lift(ButtonFinger);
            return;
        }
        // Beats 0 to 3 of eight hold the button and 4 to 7 release it. Beat 0 tries combo1, 40
        // combo2, 80 combo3, 120 ultra and 160 combo1 again, while 8, 16, 24 and 32 are plain
        // blows.
        if (beat % 8 == 0)
            Press(beat % 40 == 0 ? skills[beat / 40 % skills.Length] : ePlayerSkillChain.attack);
    }

    void Press(ePlayerSkillChain slot)
    {
        var panel = Battle.UI?.mUISkill;
        if (TourHand.Middle((panel?.At((int)slot) ?? panel?.btnAttack)?.Node) is { } at)
            hand.Touch(ButtonFinger, at);
    }

    /// <summary>The stick's centre goes along with a thumb that leaves it, so the thumb stays close.</summary>
    void Steer(Vector2 direction)
    {
        if (!hand.Holds(PadFinger))
        {
            // The first touch only lands on the centre, and the direction takes effect from the
            // next call on. Without a stick on the screen nothing is touched.
            if (TourHand.Middle(Battle.UI?.mJs5?.imBG?.Node) is not { } middle)
                return;

            hand.Touch(PadFinger, thumbRest = middle);
        }
        else
            hand.Touch(PadFinger, thumbRest + direction * 45);
    }

    static PlayerObj? Nearest(Battle battle, PlayerObj hero)
    {
        PlayerObj? best = null;
        float near = float.MaxValue;
        PlayerList enemies = battle.GetAllEnemys();
        for (int i = 0; i < enemies.Count; i++)
        {
            PlayerObj enemy = enemies.At(i)!;
            float away = (enemy.GetPos() - hero.GetPos()).LengthSquared();
            // The fallen may still be in the list and must not draw the hero. Of two at the same
            // distance the earlier one wins, and null means that nobody is left standing.
            if (enemy.IsHPZero || away >= near)
                continue;

            best = enemy;
            near = away;
        }
        return best;
    }
}
