using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>The base of the legs that try a hero's moves on the dummies of the practice room.</summary>
abstract class MovesLeg : Leg
{
    protected const int Burn = 320;
    protected const int Shield = 321;
    protected const int Haste = 322;
    protected const int Stun = 323;
    protected const int DodgeAct = 270;

    /// <summary>The gain that changes each hero's second skill.</summary>
    protected const int SkillVariant = 501;

    /// <summary>The blow of a clay footman.</summary>
    const int EnemyBlow = 1101;
    const float FacingRight = 90;

    protected static List<PlayerObj> Dummies => Battle.Cur!.GetAllEnemys().lstPlayers;

    /// <summary>From the lobby: the hero in this row of the list is to fight from now on.</summary>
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

    /// <summary>Sets the scene: the hero faces right, and the dummies stand at these distances to the right and behind.</summary>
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

    /// <summary>As if the player had chosen this gain between two stages.</summary>
    protected static void Gain(int battleItem) =>
        Battle.BattleItemMgr!.AddBattleItem(BattleItemConfigMgr.Instance.FindByIdx(battleItem)!, 1, null);

    protected static void StrikeHero() => Battle.Cur!.PlayerForceBehit(Hero, EnemyBlow, null, Dummies[0], 1);

    protected static bool Stands(PlayerObj who) => who.GetState() == (int)ePlayerState.stand;

    protected static bool Has(PlayerObj who, int ustate) => who.mUstateMgr!.UstateExist(ustate);

    protected static Step Acts(int act) => Soon($"the hero plays act {act}", () => Hero.GetAction() == act);

    protected static Step Soon(string what, Func<bool> done) => new(what, done, 5, Quick: true);

    protected static float Away(PlayerObj who) => Vector3.Distance(who.GetPos(), Hero.GetPos());
}
