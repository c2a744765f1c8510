using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A hero of the game walks and punches in a stage, as a battle's own scene and camera show it. The player can take
/// over: W, A, S and D steer, Shift runs, J punches.
/// </summary>
static class HeroScene
{
    public static void Build() =>
        BattleStage.Open(battle =>
        {
            var hero = new PlayerMajor(new GameRole(new Entity.Role { Id = 1, Cls = Cast.Flint }), battle)
            {
                vInitPos = new Vector3(-3, 0, -1),
            };
            hero.Build();
            PlayerObj character = hero.mPlayerObj!;
            character.mInput = new PlayerInput(character);
            battle.mBattleUserSelf.SetCurPlayer(character);
            var driver = new Node("Driver").Add<HeroDriver>();
            driver.hero = character;
            driver.stage = (BattleScene)battle.mGameScene!;
            driver.stage.SetMainCamToMainPlayer(character);
        });
}
