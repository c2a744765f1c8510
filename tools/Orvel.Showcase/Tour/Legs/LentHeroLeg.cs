using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>The hero whom Night Fair lends comes without a weapon, and still has his own acts after a throw.</summary>
sealed class LentHeroLeg : MovesLeg
{
    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        yield return EnterStage(NightFair);
        yield return SkipStory();
        yield return Until("an enemy stands", () => Nearest(Battle.Cur!, Hero) is { } enemy && Stands(enemy));

        PlayerObj victim = Nearest(Battle.Cur!, Hero)!;
        victim.SetPos(Hero.GetPos() + Vector3.UnitX);
        victim.mUstateMgr!.AddUstate(Stun, 9, 1, 1, null, null);
        Hand.Hold(Key.J);
        yield return Soon("he lifts the dizzy enemy", () => LeftAloneWith(victim) && Hero.mGrab!.IsGrabing());
        yield return Soon("he throws it", () => !Hero.mGrab!.IsGrabing());
        Hand.Release(Key.J);
        Check(Hero.cls == Hero.mOwner.RoleCls, "he has his own acts again");
    }

    /// <summary>Sets the scene: nobody else hits either of them. Always true.</summary>
    static bool LeftAloneWith(PlayerObj victim)
    {
        foreach (Player player in Battle.Cur!.mPlayerManager!.lstPlayers)
            if (player.mPlayerObj is { } other && other != Hero && other != victim)
                other.SetPos(Hero.GetPos() with { X = Hero.GetPos().X + 12 });
        return true;
    }
}
