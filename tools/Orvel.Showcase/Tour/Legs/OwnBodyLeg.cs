using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A hero whose model lacks the bones of the sample's fighters neither lifts a dizzy enemy nor picks up the poker: the
/// clips for these would not move him. With his usual model he does both.
/// </summary>
sealed class OwnBodyLeg : MovesLeg
{
    /// <summary>The model of a crate, which has no bones.</summary>
    const string Boneless = "2410";
    const int PokerActs = 104;
    const int BlowAct = 200;

    /// <summary>What the hero said last.</summary>
    static string Said => Hero.mInfoBoard!.ltxtDlg!.Text;

    public override IEnumerable<object> Play()
    {
        ExpectInLog("finds nothing to move below"); // the crate is not moved by the hero's usual clips, either
        yield return LogIn();
        yield return EnterPractice();
        string usual = Hero.mModel!.GetModelResName();
        string before = Said;
        Hero.ChangeModel(Boneless);
        yield return MakesDizzy();
        Check(Said == before, "nobody tells the player to lift the dummy");
        yield return Picture("dizzy");
        yield return Hold(Key.J);
        yield return Pause(0.2f);
        Check(!Hero.mGrab!.IsGrabing() && Hero.GetAction() == BlowAct, "the hero strikes the dizzy dummy");

        yield return LineUp();
        WeaponObj poker = Poker();
        yield return Soon("the poker can be picked up", () => poker.mModel!.GetChild("ring")!.Active);
        yield return Pause(0.5f);
        Check(Stands(Hero) && Hero.mWeaponDropable == null, "the hero leaves it where it is");
        yield return Picture("poker");

        Hero.ChangeModel(usual);
        yield return Soon("with his usual model he takes it", () => Hero.mWeaponDropable == poker);
        Hero.DropWeapon();
        poker.Release();
        yield return KicksToDeath();
        Check(Said == before, "nor does anybody speak of lifting the dead");
        yield return MakesDizzy();
        Check(Said != before, "he says that the dummy can be lifted");
        yield return Picture("told");
        yield return Hold(Key.J);
        yield return Soon("he lifts it", () => Hero.mGrab.IsGrabing());
    }

    /// <summary>The hero's kick makes a dummy dizzy.</summary>
    IEnumerable<object> MakesDizzy()
    {
        yield return LineUp(new Vector2(1.3f, 0));
        yield return Until("the kick is ready", () => IsReady(ePlayerSkillChain.combo1));
        yield return Hold(Key.H);
        yield return Soon("the kick stuns", () => Has(Dummies[0], Stun) && Stands(Hero));
    }

    IEnumerable<object> KicksToDeath()
    {
        yield return LineUp(new Vector2(1.3f, 0));
        yield return Until("the kick is ready", () => IsReady(ePlayerSkillChain.combo1));
        PlayerObj victim = Dummies[0];
        victim.SetHP(1);
        yield return Hold(Key.H);
        yield return Soon("the kick kills", () => victim.IsHPZero && Stands(Hero));
    }

    /// <summary>Sets the scene: a poker falls to the hero's feet, in a stage with weapons that can be picked up.</summary>
    static WeaponObj Poker()
    {
        Battle.Cur!.StartLogic("LooseWeapons", "");
        WeaponObj poker = Battle.Cur.SpawnWeaponObj("poker", PokerActs)!;
        poker.SetPos(Hero.GetPos());
        return poker;
    }
}
