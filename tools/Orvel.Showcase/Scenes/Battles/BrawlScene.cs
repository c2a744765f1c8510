using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A hero among enemies, without a stage's rules: they come, circle, strike and fall, and others follow. The player can
/// take over with W, A, S, D, J, U, I and O.
/// </summary>
static class BrawlScene
{
    public static void Build() =>
        BattleStage.Open(battle =>
        {
            BattleStage.SetStrengths((Cast.Footman, Blows: 5), (Cast.Thrower, Blows: 5), (Cast.Brute, Blows: 12));
            PlayerObj hero = BattleStage.Begin(battle, Cast.Flint);
            hero.StartAI(PlayerAI_SelfPVE_AutoAttack.AIName);

            var brawl = new Node("Brawl").Add<Brawl>();
            brawl.battle = battle;
            brawl.hero = hero;
        });
}
