using System.Numerics;
using System.Text.RegularExpressions;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A leg with steps for what characters do to each other, mostly in the practice room.</summary>
abstract partial class MovesLeg : Leg
{
    protected const int Burn = 320;
    protected const int Shield = 324;
    protected const int Haste = 322;
    protected const int Stun = 323;
    protected const int RingOfFire = 451;
    protected const int DodgeAct = 270;

    /// <summary>The gain that changes each hero's second skill.</summary>
    protected const int SkillVariant = 501;

    /// <summary>The blow of a clay footman, and his leap, which knocks down.</summary>
    const int EnemyBlow = 1101;
    const int EnemyLeap = 1102;
    protected const float FacingRight = 90;
    protected const float FullFire = 100;

    /// <summary>Random numbers change each blow by up to 5 %, and the screen rounds down to whole percents.</summary>
    const float Luck = 0.07f;

    protected static List<PlayerObj> Dummies => Battle.Cur!.GetAllEnemys().lstPlayers;

    /// <summary>The keys of a hero's blows and skills, in the order of the heroes' screen.</summary>
    static readonly Key[] attacks = [Key.J, Key.H, Key.U, Key.I, Key.O];

    /// <summary>
    /// How strong the moves of <see cref="attacks"/> are by the heroes' screen, as multiples of the hero's attack.
    /// </summary>
    readonly float[] strengths = new float[attacks.Length];

    /// <summary>From the lobby: notes the strengths that the heroes' screen promises.</summary>
    protected IEnumerable<object> ReadStrengths()
    {
        yield return Tap("UILobby/Heroes");
        yield return Tap("UIHeroes/MovesTab");
        for (int i = 0; i < attacks.Length; i++)
        {
            yield return Tap($"UIHeroes/Slots/Slot:{i:D3}");
            string text = TextOf("UIHeroes/Skill");
            strengths[i] = int.Parse(Percentage().Match(text).Groups[1].Value) / 100f;
        }
        yield return Picture("strength");
        yield return Back();
    }

    /// <summary>In the practice room: checks that every attack is as strong as was promised.</summary>
    protected IEnumerable<object> TryStrengths()
    {
        for (int i = 0; i < attacks.Length; i++)
        {
            yield return Until("no fire rings the hero", () => !Has(Hero, RingOfFire));
            yield return LineUp(new Vector2(1.5f, 0));
            Hero.SetSP(FullFire, 0);
            Hero.mAttr!.mBattleAttr!.crir = 0;
            PlayerObj victim = Dummies[0];
            float whole = Hero.mAttr.mBattleAttr.atk - victim.mAttr!.mBattleAttr!.def;
            float life = victim.GetHP();
            yield return Hold(attacks[i]);
            yield return Soon($"{attacks[i]} hits", () => victim.GetHP() < life);
            float strength = (life - victim.GetHP()) / whole;
            Check(
                MathF.Abs(strength / strengths[i] - 1) < Luck,
                $"{attacks[i]} does {strengths[i]:P0} as promised, not {strength:P0}"
            );
            yield return Until("he stands again", () => Stands(Hero));
        }
    }

    [GeneratedRegex(@"(\d+)%")]
    private static partial Regex Percentage();

    /// <summary>From the lobby: chooses the hero in this row of the list to fight from now on.</summary>
    protected IEnumerable<object> ChooseHero(int row)
    {
        int before = UserFunc.CurRoleCls;
        yield return Tap("UILobby/Heroes");
        yield return Tap($"UIHeroes/Row:{row:D3}");
        yield return Tap("UIHeroes/Choose");
        yield return Until(
            "the hero is chosen",
            () => UserFunc.CurRoleCls != before && Find("UIHeroes/Choose") == null
        );
        yield return Back();
    }

    protected IEnumerable<object> EnterPractice()
    {
        yield return EnterStage(Practice);
        yield return Until("three dummies stand", () => Dummies.Count(Stands) == 3);
        Battle.Cur!.StopLogic("PracticeYard"); // else it puts the dummies back on their marks
        yield return Pause(2);
    }

    protected IEnumerable<object> EnterEmptyPractice()
    {
        yield return EnterPractice();
        yield return LineUp();
        foreach (PlayerObj dummy in Dummies)
            Battle.Cur!.InstantKillQuiet(dummy);
    }

    /// <summary>
    /// Sets the scene: the hero faces right, and the dummies stand at these offsets from him, to the right and away
    /// from the camera. Those without an offset stand far away.
    /// </summary>
    protected static IEnumerable<object> LineUp(params Vector2[] places)
    {
        yield return Until("all stand", () => Stands(Hero) && Dummies.TrueForAll(Stands));
        var middle = Hero.GetPos() with { X = -4, Z = 0 };
        Hero.SetPos(middle);
        Hero.SetFace(FacingRight);
        for (int i = 0; i < Dummies.Count; i++)
        {
            Vector2 place = i < places.Length ? places[i] : new(12, i);
            Dummies[i].SetPos(middle + new Vector3(place.X, 0, place.Y));
            Dummies[i].mUstateMgr!.RemoveAll();
        }
        yield return Pause(0.8f);
    }

    /// <summary>In the practice room: a hero who gets up is safe for a moment, each time; an enemy is not.</summary>
    protected IEnumerable<object> GetUp()
    {
        yield return LineUp(new Vector2(3, 0));
        Battle.Cur!.PlayerForceBehit(Dummies[0], EnemyLeap, null, Hero, 1);
        yield return Soon("the dummy gets up", () => Rises(Dummies[0]));
        yield return Soon("it stands again", () => Stands(Dummies[0]));
        Check(!Has(Dummies[0], UstateIds.Protected), "the dummy can be struck at once");

        for (int fall = 1; fall <= 2; fall++)
        {
            StrikeHero(EnemyLeap);
            yield return Soon("the hero gets up", () => Rises(Hero));
            if (fall == 1)
            {
                yield return Pause(0.3f);
                yield return Picture("getting-up");
            }
            yield return Soon("the hero stands again", () => Stands(Hero));
            float life = Hero.GetHP();
            StrikeHero();
            Check(Hero.GetHP() == life, "a blow misses the hero who has just got up");
            yield return Soon("his moment is over", () => !Has(Hero, UstateIds.Protected));
            StrikeHero();
            Check(Hero.GetHP() < life, "the next one hurts");
        }

        StrikeHero(EnemyLeap);
        yield return Soon("the hero gets up once more", () => Rises(Hero));
        Hero.OnBehitProtectTrigger();
        yield return Soon("he stands in his respite from many hits", () => Stands(Hero));
        Check(Hero.mUstateMgr!.Find(UstateIds.Protected)!.TimeRemain > 1, "getting up has not cut it short");
        yield return Soon("the respite is over", () => !Has(Hero, UstateIds.Protected));
    }

    protected static void StrikeHero(int blow = EnemyBlow) =>
        Battle.Cur!.PlayerForceBehit(Hero, blow, null, Dummies[0], 1);

    protected static bool Stands(PlayerObj who) => who.GetState() == (int)ePlayerState.stand;

    static bool Rises(PlayerObj who) => who.GetState() == (int)ePlayerState.standup;

    protected static bool Has(PlayerObj who, int ustate) => who.mUstateMgr!.UstateExist(ustate);

    protected static Step Acts(int act) => Soon($"the hero plays act {act}", () => Hero.GetAction() == act);

    protected static Step Soon(string what, Func<bool> done) => new(what, done, 5, Quick: true);

    protected static float Away(PlayerObj who) => Vector3.Distance(who.GetPos(), Hero.GetPos());
}
