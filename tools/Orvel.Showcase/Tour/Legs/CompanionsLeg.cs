/*
 * Checks the crane as a follower, the crane as an attack, and the hero who is called to assist.
 * The assist is chosen in the town and everything else happens in one practice battle, so
 * ChooseAssist has to come before EnterPractice. Each part lines up hero and dummies anew, notes
 * life, place or number of fighters, and then waits for the change.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>The hero's companions: the paper crane, as pet and tech ball, and a hero who assists.</summary>
sealed class CompanionsLeg : MovesLeg
{
    /// <summary>The class under which all who assist share a cool-down.</summary>
    const int AnyClass = 100;

    static PetObj Crane => Hero.mTechBall!;
    /// <summary>
    /// In metres, measured anew at each use, so the waiting steps see the crane move.
    /// </summary>
    static float CraneAway => Vector3.Distance(Crane.GetPos(), Hero.GetPos());

    /// <summary>
    /// The first fighter whom the hero has summoned, or null while nobody assists.
    /// </summary>
    static PlayerObj? Helper => Battle.Cur!.GetPlayerListBySummoner(Hero.GetID()).At(0);

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        yield return ChooseAssist();
        yield return EnterPractice();
        yield return Pet();
        yield return TechBall();
        yield return Assist();
    }

    IEnumerable<object> ChooseAssist()
    {
        yield return Tap("UILobby/Heroes");
        yield return Tap("UIHeroes/Lineup");
        // With no choice made, Kite fills the place. Seeing her first shows that Axe's card later
        // changes something.
        yield return Until(
            "it shows who comes if nobody is chosen",
            () => Widget<UIRoleBtn>("UILineup/Places", card => card.nClass == Kite) != null
        );
        yield return Tap("UILineup/Places/Place:001");
        yield return Tap("Axe's card", () => Widget<UIRoleBtn>("UILineup/Heroes", card => card.nClass == Axe));
        yield return Until(
            "he has the place",
            () => Widget<UIRoleBtn>("UILineup/Places", card => card.nClass == Axe) != null
        );
        yield return Tap("UILineup/Close");
        yield return Back();
    }

    IEnumerable<object> Pet()
    {
        Check(Hero.mTechBall.IsAlive() && HasCraneBehind, "the crane has come along, behind the hero");
        yield return Picture("start");
        yield return LineUp();
        yield return Soon("the crane catches up with a hero who is far away", () => CraneAway < 2);
        // The place is noted before he walks to the left. The crane has to move more than a metre
        // the same way and also end near him, as a crane that stood still could fail only one of
        // these.
        float before = Crane.GetPos().X;
        yield return Hold(Key.A, 1);
        yield return Pause(1);
        Check(Crane.GetPos().X < before - 1 && CraneAway < 2, "it follows him");
        yield return Picture("pet");
    }

    IEnumerable<object> TechBall()
    {
        yield return LineUp(new(3.5f, 1), new(5.5f, 1.5f));
        // Noted before the key is pressed, since the flock may hit either dummy first.
        float[] life = [.. Dummies.Select(dummy => dummy.GetHP())];
        yield return Hold(Key.N);
        yield return Pause(0.65f);
        Check(Stands(Hero), "the hero's hands stay free");
        yield return Picture("flock");
        yield return Soon(
            "the flock goes through both dummies",
            () => Dummies[0].GetHP() < life[0] && Dummies[1].GetHP() < life[1]
        );
        Check(Hero.mBattleSkills!.ChainCD((int)ePlayerSkillChain.techball) > 5, "the tech ball cools down");
        yield return Soon("the crane rests again", () => Crane.mCurState!.mConf.idx == PetObj.PET_STATE_IDLE);
    }

    IEnumerable<object> Assist()
    {
        yield return LineUp(new Vector2(4, 0));
        float life = Dummies[0].GetHP();
        // Counted before the call, so that the helper is known to be gone when the number is the
        // same again.
        int fighters = Battle.Cur!.mPlayerManager!.Count;
        yield return Tap("UIBattle/Assist");
        Check(Helper?.mOwner.RoleCls == Axe, "the hero whom the line-up names has come");
        yield return Soon("he hits the dummy", () => Dummies[0].GetHP() < life);
        yield return Picture("assist");
        yield return Soon("he is gone", () => Battle.Cur.mPlayerManager.Count == fighters);

        // Pressed while the cool-down still runs, so this call has to be refused.
        yield return Hold(Key.L);
        Check(Helper == null, "he does not come again at once");
        yield return new Step(
            "he has rested",
            () => Battle.Cur.mBattleUserSelf.GetSummonCD(AnyClass) <= 0,
            20,
            Quick: true
        );
        // The attack key stays down while the helper is called. He has an input of his own, which
        // must not take over the key that is held for the hero.
        Hand.Hold(Key.J);
        yield return Pause(0.3f);
        yield return Hold(Key.L);
        // Two calls are counted, one by the button and one by the key. The refused one in between
        // does not count.
        Check(Helper != null && Battle.Cur.mBattleUserSelf.mStatistics.nSummonCount == 2, "the key calls him, too");
        Check(!Helper!.mInput!.AttackKeyDown((int)ePlayerSkillChain.attack), "a key that is held is not held for him");
    }
}
