using System.Numerics;
using Vorn;
using Way = Orvel.GameScenePathFinderProvider;

namespace Orvel.Showcase;

// A simple way to fight, and what legs ask about a battle.
abstract partial class Leg
{
    const int PadFinger = 1;
    const int ButtonFinger = 2;
    const float Reach = 1.6f;
    const float Lane = 0.7f;

    /// <summary>A gain that raises the attack by 20 % each time that it is taken.</summary>
    protected const int FierceFire = 601;

    /// <summary>This plus the number of a stage is the variable with its stars, as bits.</summary>
    protected const int StarsVariable = 1611000000;

    static readonly ePlayerSkillChain[] skills =
    [
        ePlayerSkillChain.combo1,
        ePlayerSkillChain.combo2,
        ePlayerSkillChain.combo3,
        ePlayerSkillChain.ultra,
    ];

    Vector2 thumbRest;

    protected static PlayerObj Hero => Battle.Cur!.GetSelfPlayer()!;
    protected static bool HasEnded => Battle.Cur!.mState == (int)Battle.State.end;
    protected static bool HasFallen => HasEnded && Battle.Cur!.GetSelfPlayer() is not { IsHPZero: false };

    /// <summary>Whether the paper crane hovers behind the hero, as it does from the moment he appears.</summary>
    protected static bool HasCraneBehind =>
        Vector3.Dot(Hero.mTechBall!.GetPos() - Hero.GetPos(), Hero.GetFaceVector()) < -1;

    /// <summary>
    /// Waits for the battle of that stage. On the way, a saved run is continued if it is at that stage, else given up,
    /// and offered gains are taken.
    /// </summary>
    protected IEnumerable<object> Running(int stage)
    {
        while (true)
        {
            yield return Until($"the battle of stage {stage} runs", () => Runs(stage) || Question(stage) != null);
            if (Question(stage) is not { } answer)
                yield break;

            yield return Tap(answer.Name, () => answer);
            yield return Until("the question is answered", () => !answer.IsAlive() || !answer.IsLive);
        }
    }

    static bool Runs(int stage) =>
        Battle.Cur is { IsRunning: true } battle
        && battle.SceneIdx == stage
        && battle.GetSelfPlayer() is { IsLive: true };

    /// <summary>What to tap on the way into that stage; null when nothing is asked.</summary>
    static Node? Question(int stage)
    {
        if (Find("UIContinue") == null)
            return AdvisedGain;

        bool isSaved = BattleChapterRun.GetLastestGameSave_Local(0)?.Lastscene == stage;
        return Find(isSaved ? "UIContinue/Go" : "UIContinue/Anew");
    }

    /// <summary>
    /// The card that an open choice of gains advises, or else its first one; null if no choice is open.
    /// </summary>
    protected static Node? AdvisedGain => Find("UISelBuf/Advised")?.Parent ?? Find("UISelBuf/Card:000");

    /// <summary>Waits for a story, skips it, and waits until the battle goes on.</summary>
    protected IEnumerable<object> SkipStory(string picture = "")
    {
        yield return Until("a story begins", () => Battle.UI!.IsNPCDialogActive());
        if (picture != "")
        {
            yield return Pause(3);
            yield return Picture(picture);
        }

        yield return Tap("UINPCDialog/Skip");
        yield return Until("the story is over", () => !Battle.UI!.IsNPCDialogActive());
        yield return Until("the battle goes on", () => !Battle.Cur!.mHoldBattleLogic);
    }

    /// <summary>Runs, strikes and tries one skill after the other, until the condition holds.</summary>
    protected Step Fight(string until, Func<bool> done, float seconds = 180)
    {
        int beat = 0;
        return new Step(
            until,
            () =>
            {
                if (done())
                {
                    Hand.LiftAll();
                    return true;
                }
                if (
                    Battle.Cur is { mState: (int)Battle.State.run } battle
                    && battle.GetSelfPlayer() is { } hero
                    && hero.IsAlive()
                )
                    Act(battle, hero, beat++);
                else
                    Hand.LiftAll();
                return false;
            },
            seconds,
            Quick: true
        );
    }

    void Act(Battle battle, PlayerObj hero, int beat)
    {
        if (TourHand.Middle(AdvisedGain) is { } card)
        {
            Hand.LiftAll();
            if (beat % 8 == 0)
                Hand.Touch(ButtonFinger, card);
            return;
        }

        PlayerObj? enemy = Nearest(battle, hero);
        if (enemy == null)
        {
            Steer(WhereNext(battle, hero));
            Hand.Lift(ButtonFinger);
            return;
        }
        bool close = IsInReach(hero, enemy);
        if (close && Faces(hero, enemy))
            Hand.Lift(PadFinger);
        else
            Steer(WayToEnemy(hero, enemy));

        // A press every few frames; now and then a skill in place of a blow.
        var slot = beat % 40 < 8 ? skills[beat / 40 % skills.Length] : ePlayerSkillChain.attack;
        if ((close || Touches(hero, enemy)) && beat % 8 < 4 && IsReady(slot))
            Press(slot);
        else
            Hand.Lift(ButtonFinger);
    }

    /// <summary>
    /// Whether the hero's body touches the enemy's. A broad enemy may keep him out of its lane, but he strikes in the
    /// direction in which he is steered.
    /// </summary>
    static bool Touches(PlayerObj hero, PlayerObj enemy)
    {
        float apart = (hero.GetRadius() + enemy.GetRadius()) * ClientSettings.fInterCollisionPlayerScale;
        return Vector2.Distance(OnGround(hero.GetPos()), OnGround(enemy.GetPos())) < apart + 0.1f;
    }

    /// <summary>
    /// Whether a press starts the slot's next skill at once. If the press comes too early, the skill starts later,
    /// wherever the enemy is by then.
    /// </summary>
    protected static bool IsReady(ePlayerSkillChain slot) => Hero.mBattleSkills?.CanUseChain((int)slot) == true;

    protected static bool IsInReach(PlayerObj hero, PlayerObj enemy)
    {
        Vector3 way = enemy.GetPos() - hero.GetPos();
        return MathF.Abs(way.X) < Reach && MathF.Abs(way.Z) < Lane;
    }

    protected static bool Faces(PlayerObj hero, PlayerObj enemy) =>
        MathF.Sin(hero.GetFace() * MathF.PI / 180) * (enemy.GetPos().X - hero.GetPos().X) >= 0;

    /// <summary>The direction in which the hero goes when there is nobody to fight; zero to wait.</summary>
    protected virtual Vector2 WhereNext(Battle battle, PlayerObj hero) => WayOn(battle, hero);

    /// <summary>The direction to the next way point: the way points lead on to the next wave.</summary>
    protected static Vector2 WayOn(Battle battle, PlayerObj hero)
    {
        var ahead = battle.mGameScene!.mWayPtMgr.lstWayPoint.Find(point => point.GetPos().X > hero.GetPos().X + 1);
        return ahead == null ? Vector2.UnitX : WayTo(hero, OnGround(ahead.GetPos()));
    }

    /// <summary>
    /// The direction to an enemy. On open ground, the hero gets into the enemy's lane early. At an end of the stage, he
    /// goes round an enemy whose body keeps him out of the lane.
    /// </summary>
    protected static Vector2 WayToEnemy(PlayerObj hero, PlayerObj enemy)
    {
        var (from, to) = (OnGround(hero.GetPos()), OnGround(enemy.GetPos()));
        Rect stage = Battle.Cur!.GetFocusedSection()?.GetRect() ?? default;
        float fromMiddle = from.X - stage.Center.X;
        bool isAtAnEnd = MathF.Abs(fromMiddle) > stage.Width / 2 - Reach;
        if (isAtAnEnd && IsBlocked(from, to, hero.GetRadius() + enemy.GetRadius()))
            to.X -= MathF.CopySign(Reach, fromMiddle);
        var early = Num.Unit((to - from) * new Vector2(1, 2));
        bool isOpen = Way.IsStraightWayFree(from, to) && Way.IsStraightWayFree(from, from + early);
        return isOpen ? early : WayTo(hero, to);
    }

    /// <summary>Whether the enemy's own body keeps the hero out of its lane.</summary>
    static bool IsBlocked(Vector2 hero, Vector2 enemy, float bodies)
    {
        var away = Vector2.Abs(enemy - hero);
        return bodies > Lane && away.X < bodies && away.Y > Lane;
    }

    /// <summary>
    /// Fills the hero's life up when it is below half, for legs that must not depend on how the fight goes. Always
    /// returns true.
    /// </summary>
    protected static bool KeepAlive()
    {
        if (Hero is { IsHPZero: false } hero && hero.GetHPR() < 0.5f)
            hero.SetHPToMax();
        return true;
    }

    /// <summary>Gives the player this gain, as if he had chosen it.</summary>
    protected static void Gain(int battleItem) =>
        Battle.BattleItemMgr!.AddBattleItem(BattleItemConfigMgr.Instance.FindByIdx(battleItem)!, 1, null);

    /// <summary>Whether the hero's attack is this many percent above its basic value.</summary>
    protected static bool IsStronger(int percent) =>
        MathF.Abs(Hero.mAttr!.mBattleAttr!.atk / Hero.mAttr.mAttrOri!.atk - 1 - percent / 100f) < 0.001f;

    /// <summary>Whether the player has this star of the stage, 1 to 3.</summary>
    protected static bool HasStar(int star) =>
        GameUtils.TestBit(UserFunc.GetVariableNum(StarsVariable + Battle.Cur!.SceneIdx, 0), star - 1);

    protected void Press(ePlayerSkillChain slot)
    {
        var panel = Battle.UI?.mUISkill;
        if (TourHand.Middle((panel?.At((int)slot) ?? panel?.btnAttack)?.Node) is { } at)
            Hand.Touch(ButtonFinger, at);
    }

    /// <summary>
    /// Steers with the stick. The first call only puts the thumb down; the next ones move it in the direction.
    /// </summary>
    protected void Steer(Vector2 direction)
    {
        if (!Hand.Holds(PadFinger))
        {
            if (TourHand.Middle(Battle.UI?.mJs5?.imBG?.Node) is not { } middle)
                return;

            Hand.Touch(PadFinger, thumbRest = middle);
        }
        else
            Hand.Touch(PadFinger, thumbRest + direction * 45);
    }

    protected static PlayerObj? Nearest(Battle battle, PlayerObj hero)
    {
        PlayerObj? best = null;
        float near = float.MaxValue;
        PlayerList enemies = battle.GetAllEnemys();
        for (int i = 0; i < enemies.Count; i++)
        {
            PlayerObj enemy = enemies.At(i)!;
            float away = (enemy.GetPos() - hero.GetPos()).LengthSquared();
            if (!enemy.IsValidTarget() || away >= near)
                continue;

            best = enemy;
            near = away;
        }
        return best;
    }
}
