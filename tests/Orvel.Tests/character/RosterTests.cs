/*
 * Checks the roster of a game mode: who is in it, when the heroes are built, rebuilt and
 * destroyed, and what happens to one whose update fails. Spawning only enters a hero into the
 * list; his mPlayerObj is made by the next Update of the roster. Destroyed objects go away in a
 * step of the engine, so tests that replace or remove a hero need both calls. The last test builds
 * figures for screens, which need no roster.
 */
namespace Orvel.Tests;

public class RosterTests : Arena
{
    sealed class Ear : PlayerBuildNotifier.Listener
    {
        public int Heard;

        public void OnPlayerComplete(Player player) => Heard++;
    }

    PlayerManager Roster(params long[] heroes)
    {
        var roster = new PlayerManager(mode);
        // The mode gets the roster before the first hero is spawned into it.
        mode.mPlayerManager = roster;
        foreach (long id in heroes)
            Assert.NotNull(roster.SpawnPlayerMajor(Role(id), mode));
        return roster;
    }

    [Fact]
    public void A_roster_has_each_hero_once_in_the_order_of_their_ids()
    {
        var roster = Roster(30, 10, 20);
        Assert.Same(roster.GetPlayer(10), roster.SpawnPlayerMajor(Role(10), mode));
        Assert.Equal([10, 20, 30], roster.lstPlayers.Select(pl => pl.lID));
        // Here a taken id gives null, whereas SpawnPlayerMajor returns the hero who has it.
        Assert.Null(roster.SpawnBySceneNPCConf(20, 1, 0, default, 0, new()));
    }

    [Fact]
    public void A_roster_builds_its_heroes_and_destroys_a_removed_one()
    {
        var roster = Roster(10, 20, 30);
        roster.Update(Frame);
        Assert.All(roster.lstPlayers, pl => Assert.True(pl.mPlayerObj.IsAlive()));
        roster.lstPlayers[0].bRemoveFromMainLogic = true;
        // The flag takes him out of the active count at once, but he stays in the list.
        Assert.Equal((2, 3), (roster.GetActivePlayerCount(), roster.Count));
        Assert.False(roster.lstPlayers[0].mPlayerObj!.IsValid());

        // The object is fetched before the removal, because the roster cannot return it
        // afterwards.
        var gone = roster.At(1).mPlayerObj!;
        roster.RemovePlayerAndRelease(20, true);
        // An id that nobody has is ignored.
        roster.RemovePlayerByID(99);
        engine.Step(Frame);
        Assert.False(gone.IsAlive());
        Assert.Equal([10, 30], roster.lstPlayers.Select(pl => pl.lID));
    }

    [Fact]
    public void A_hero_marked_dirty_is_built_again_where_it_stands()
    {
        var roster = Roster();
        var ear = new Ear();
        PlayerBuildNotifier.Instance.RegisterListener(ear);
        var hero = roster.SpawnPlayerMajor(Role(1), mode)!;
        roster.Update(Frame);
        Assert.Equal(2, ear.Heard);

        var before = hero.mPlayerObj!;
        before.SetPos(new(3, 0.08f, 4));
        // The flag only asks for a rebuild, which the Update below carries out. The new object has
        // to take over the position of the old one.
        hero.bChangeEquipBuild = true;
        roster.OnSceneComplete();
        roster.Update(Frame);
        engine.Step(Frame);
        Assert.False(before.IsAlive());
        Assert.True(Vector3.Distance(new(3, 0.08f, 4), hero.mPlayerObj!.GetPos()) < 0.01f);
        // The build of a hero notifies twice, but only once after a change of equipment.
        Assert.Equal(3, ear.Heard);
    }

    [Fact]
    public void A_hero_who_is_skipped_after_failures_takes_part_again_once_he_is_rebuilt()
    {
        var roster = Roster();
        var hero = roster.SpawnPlayerMajor(Role(1), mode)!;
        for (int use = 0; use < 5; use++)
        {
            // The rebuild clears the count of failures left by the previous round. Without that, a
            // hero skipped once would stay skipped and the 5 below would not be reached again.
            hero.SetDirty();
            Assert.Equal(5, StepsWith(failures: 0));
            // The input would fail 9 times, more often than the 5 updates can call it, but the
            // hero is left out after the third failure.
            Assert.Equal(3, StepsWith(failures: 9));
        }

        int StepsWith(int failures)
        {
            // This update carries out a pending rebuild. The input has to be set after it, since
            // it belongs to the object and would go with the old one.
            Update();
            var input = new FaultyInput(hero.mPlayerObj!, failures);
            hero.mPlayerObj!.mInput = input;
            for (int i = 0; i < 5; i++)
                Update();
            return input.Steps;
        }

        void Update()
        {
            engine.Step(Frame);
            roster.Update(Frame);
        }
    }

    [Fact]
    public void A_hero_built_again_after_his_mode_has_ended_belongs_to_the_current_one()
    {
        // Without a mode of his own he joins the current one when he is built. The second build
        // must do the same once that mode is released, and not hold on to it.
        var hero = new PlayerMajor(Role(1), null);
        hero.Build();
        Assert.Same(mode, hero.mParentMode);
        mode.Release();
        GameContext.curGameMode = new GameMode(null) { mGameScene = new GameScene(null) };
        hero.Build();
        Assert.Same(GameContext.curGameMode, hero.mParentMode);
    }

    [Theory]
    [InlineData(HeroClass, true)]
    [InlineData(106, false)] // has no bundles
    public void A_hero_built_in_the_background_appears_when_all_his_resources_are_loaded(int cls, bool hasModel)
    {
        var roster = Roster();
        var hero = roster.SpawnPlayerMajor(Role(1, cls), mode)!;
        // This has to be set before the first Update, which starts the build.
        hero.mParamEx.bAsyncLoad = true;
        roster.Update(Frame);
        // With resources to wait for, he is not there yet. Without bundles there is nothing to
        // wait for, so he appears at once, without a model.
        Assert.Equal(hasModel, hero.mPlayerObj == null);
        for (int i = 0; i < 200 && hero.mPlayerObj == null; i++)
        {
            engine.Step(Frame);
            roster.Update(Frame);
            Thread.Sleep(1);
        }
        Assert.Equal(hasModel, hero.mPlayerObj!.mModel != null);
    }

    [Fact]
    public void A_figure_for_screens_plays_by_itself_and_fights_nobody()
    {
        var screen = new Node("screen") { Layer = Layers.Number("GUI") };
        var figure = Assert.IsType<PlayerObjForGUI>(PlayerUtils.CreatePlayerForGUIByClass(HeroClass, screen));
        Assert.Same(screen, figure.Node.Parent);
        Assert.Equal(screen.Layer, figure.mModel!.Node.Layer);
        Assert.Null(figure.mHitBox);
        Assert.Equal("105stand", figure.mStateMgr!.sCurAnmName);
        for (int i = 0; i < 10; i++)
            engine.Step(Frame);
        // Steps of the engine alone move the figure on, one frame each, although no roster updates
        // it.
        Assert.Equal(10, figure.mStateMgr.fCurAnmFrame, 0.2f);

        var enemy = new Player(Role(2, 2031), null).BuildPlayerForGUIDisplay()!.Get<PlayerObj>()!; // no such model
        Assert.Equal((203, null), (enemy.AnimationGroup, enemy.mModel));
    }
}
