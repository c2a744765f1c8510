/*
 * Plays two fights one after the other, each with an enemy that Spawn sets down five units from
 * the hero. The steps poll the enemy's AI, its act number or the hero's state, and the checks
 * between them run at once, on the moment the last step has caught. The fencer is beaten before
 * the urn is spawned, so only one of them is on the field at a time. The hero's attack, quartered
 * in the first fight, is not restored for the second.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The enemy on a behaviour tree and the one that grabs, each alone with the hero in the practice room.
/// </summary>
sealed class OddVesselsLeg : MovesLeg
{
    const int FencerSerial = 271;
    const int HuggerSerial = 272;
    const int Group = 7;

    const int LungeAct = 200;
    const int HopAct = 220;
    /// <summary>
    /// Act numbers count per enemy: 220 is the hop when the fencer is asked and the reaching when
    /// the urn is.
    /// </summary>
    const int ReachAct = 220;
    const int HugAct = 230;
    const int Boiling = 470;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterEmptyPractice();
        yield return Fencer();
        yield return Hugger();
    }

    /// <summary>
    /// Only the attack button is measured; the checks take it to speak for his other buttons. Needs
    /// a battle whose UI exists.
    /// </summary>
    static float AttackShows => Battle.UI!.mUISkill!.btnAttack!.cangRoot!.Alpha;

    /// <summary>
    /// The place is taken from where the hero stands at the call, so there must be room on that
    /// side of him.
    /// </summary>
    static PlayerObj Spawn(int serial) =>
        Battle.Cur!.SpawnSceneNPCInstance(serial, Group, Hero.GetPos() + new Vector3(5, 0, 0), -90, null)!;

    static Step Within(float seconds, string what, Func<bool> done) => new(what, done, seconds, Quick: true);

    IEnumerable<object> Fencer()
    {
        PlayerObj fencer = Spawn(FencerSerial);
        yield return Within(
            8,
            "having watched him, the fencer runs its behaviour tree",
            () => fencer.mAI is PlayerAI_BTree
        );
        yield return Within(20, "the fencer lunges", () => fencer.GetAction() == LungeAct);
        Check(Away(fencer) > 1.5f, "it lunges from afar");
        // Read after the lunge has begun and before it lands; read later, the wait below would
        // need a second hit.
        float life = Hero.GetHP();
        yield return Soon("the lunge hits who stands still", () => Hero.GetHP() < life);
        yield return Picture("lunge");

        // Weakens the hero, since one blow of his ultimate could be the fencer's end.
        Hero.mAttr!.mAttrOri.atk /= 4;
        // The line above changes only mAttrOri, so the battle values have to be worked out anew
        // from it.
        Hero.mAttr.RefreshBattleAttr();
        // KeepAt runs with each poll and refills the fencer to his full life, so the combo cannot
        // end him before he hops.
        yield return Fight(
            "the fencer hops out of a combo",
            () => KeepAt(fencer, 1) && fencer.GetAction() == HopAct,
            60
        );
        yield return Within(15, "the wounded fencer boils", () => KeepAt(fencer, 0.4f) && Has(fencer, Boiling));
        yield return Pause(0.7f);
        yield return Picture("boiling");
        // KeepAt is no longer called here, so the fencer's life can at last fall to zero, while
        // KeepAlive still guards the hero.
        yield return Fight("the fencer is beaten", () => KeepAlive() && fencer.IsHPZero);
    }

    /// <summary>
    /// Holds the fencer's life at this fraction, and keeps the hero alive, whatever still burns or flies. Always
    /// returns true.
    /// </summary>
    static bool KeepAt(PlayerObj fencer, float share)
    {
        // A share of 0.4 with a greatest life of 500 sets 200, whether he had more or less before.
        fencer.SetHP(fencer.mAttr!.GetMaxHp() * share);
        return KeepAlive();
    }

    IEnumerable<object> Hugger()
    {
        yield return Pause(2);
        yield return LineUp(); // the fight may have ended at the wall, with no room for the urn
        Hero.SetHPToMax();
        PlayerObj urn = Spawn(HuggerSerial);
        yield return Within(40, "the urn has caught the hero", () => Hero.mGrab2!.IsBeingGrabbed());
        // Taken once he is caught, so that the later comparison counts only harm done from then
        // on.
        float life = Hero.GetHP();
        yield return Hold(Key.J);
        yield return Hold(Key.A, 0.3f);
        Check(urn.GetAction() == HugAct && Away(urn) < 1.5f, "neither blows nor steps get him out");
        Check(Hero.GetPos().Y > urn.GetPos().Y + 0.2f, "he is off the ground");
        Check(AttackShows < 0.5f, "his buttons are faint, since they do nothing");
        yield return Picture("hug");
        yield return Soon("he is thrown", () => Hero.GetState() == (int)ePlayerState.hurtfly);
        Check(Hero.GetHP() < life, "the hug has hurt");
        yield return Soon("he is up again", () => Stands(Hero));
        // An Up.Y above 0.999 allows a tilt of about two and a half degrees.
        Check(Hero.Node.Up.Y > 0.999f && AttackShows == 1, "he stands upright, and has his buttons again");

        yield return Within(30, "the urn opens its arms again", () => urn.GetAction() == ReachAct);
        yield return Pause(0.3f);
        yield return Picture("reach");
        yield return Within(40, "it has caught him again", () => Hero.mGrab2!.IsBeingGrabbed());
        yield return Pause(0.5f);
        Battle.Cur!.InstantKill(urn);
        yield return Soon("its death sets him free", () => Stands(Hero));
        Check(Hero.Node.Up.Y > 0.999f && !Hero.mGrab!.IsBeingGrabbed(), "nothing holds him");
    }
}
