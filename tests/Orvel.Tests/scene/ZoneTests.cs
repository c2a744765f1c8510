/*
 * Checks the geometry of a stage: zones, spawn positions, triggers, sections, way points, blockers
 * and carriers. A bare battle is made the current game mode, and the objects under test reach the
 * hero, the players and the managers through it. Nodes are built directly in code and updates are
 * called by hand with chosen times, so no frames run. Zones keep their default extent of 1 to
 * either side of the centre unless a test changes it, and the expected numbers rest on that.
 */
namespace Orvel.Tests;

public class ZoneTests : CleanState
{
    sealed class Fight() : Battle(null)
    {
        /// <summary>
        /// Stays null until a test assigns it, which is how a battle without a hero is played
        /// through.
        /// </summary>
        public PlayerObj? Self;
        public readonly List<(PlayerObj, int)> Falls = [];
        public readonly List<(int, int)> Events = [];

        public override PlayerObj? GetSelfPlayer() => Self;
    }

    readonly Fight fight = new();

    public ZoneTests() => GameContext.curGameMode = fight;

    static T Zone<T>(Vector3 at, float turn = 0, float scale = 1)
        where T : SceneZone, new()
    {
        var node = new Node("zone")
        {
            Position = at,
            LocalEuler = new(0, turn, 0),
            LocalScale = new(scale),
        };
        return node.Add<T>();
    }

    /// <summary>
    /// Adds a player to the battle's list as well as building its node, because a zone that waits
    /// for the whole team goes through that list. Ids count up from 1 with the length of the list.
    /// </summary>
    PlayerObj Character(Vector3 at, int team = 1)
    {
        var player = new Player
        {
            lID = fight.mPlayerManager!.Count + 1,
            mPlayerGO = new Node("pl") { Position = at },
        };
        player.mPlayerObj = player.mPlayerGO.Add<PlayerObj>();
        player.mPlayerObj.mOwner = player;
        player.mPlayerObj.nTeam = team;
        fight.mPlayerManager.lstPlayers.Add(player);
        return player.mPlayerObj;
    }

    [Fact]
    public void Only_a_turned_zone_follows_its_scale()
    {
        // The scale of 3 is ignored here: the zone reaches from 9 to 11, borders included, and up
        // to 0.1 in height. The circle's radius is ignored too, as 99 still passes.
        var plain = Zone<SceneZone>(new(10, 0, 0), 0, 3);
        Assert.True(plain.CheckPointInZone2D(new(11, 0.1f, 1)));
        Assert.False(plain.CheckPointInZone2D(new(11, 0.11f, 1)));
        Assert.False(plain.CheckPointInZone2D(new(12, 0, 0)));
        Assert.True(plain.CheckCircleInZone2D(11, 0, 99));

        // Turned by 45 degrees the scale counts, giving half a side of 3. Its corner reaches 3 *
        // 1.414 = 4.24 along x, so an offset of 4 is inside; the offset (2.9, 2.9) is 4.1 long and
        // points straight at a side, so it is outside.
        var turned = Zone<SceneZone>(new(10, 0, 0), 45, 3);
        Assert.True(turned.CheckPointInZone2D(new(14, 0, 0)));
        Assert.False(turned.CheckPointInZone2D(new(12.9f, 0, 2.9f)));
    }

    [Theory]
    [InlineData(0, 5, 0.2f, 0.8f, true)]
    [InlineData(0, 0.5f, 0.2f, 0.5f, false)]
    [InlineData(0, 0, 3, -2, true)] // a circle that is too large
    [InlineData(90, 5, 0.2f, 0.8f, true)]
    public void A_position_is_brought_back_into_its_zone(float turn, float x, float radius, float expected, bool moved)
    {
        // The limit is the zone's half width less the radius: 1 - 0.2 = 0.8. A radius of 3 turns
        // it into -2, and the position goes there without an error. The result tells whether the
        // position was changed.
        Assert.Equal(moved, Zone<SceneZone>(default, turn).ClampPosInside(0, 0, x, 0, radius, out float xnew, out _));
        Assert.Equal(expected, xnew, 0.0001f);
    }

    [Fact]
    public void Spawn_positions_go_through_the_grid_again_and_again()
    {
        var zone = SpawnZone();
        zone.eGenPosType = eSceneSpawnZoneGenPosType.grid;
        // Two columns and two rows fill the zone from 4 to 6, x running fastest. The fifth
        // position starts over at the first.
        Vector3[] grid = [new(4, 1, 4), new(6, 1, 4), new(4, 1, 6), new(6, 1, 6), new(4, 1, 4)];
        Assert.Equal(grid, grid.Select(_ => zone.GenerateSpawnPos()));
        // A count of 0 is raised to 1 and written back to the field, which the tuple reads after
        // the call. A single column lies in the middle, at 5.
        zone.nGridXCount = 0;
        Assert.Equal((5, 1), (zone._GenerateSpawnPosByIndex(0).X, zone.nGridXCount));
    }

    static SceneSpawnZone SpawnZone() => Zone<SceneSpawnZone>(new(5, 1, 5));

    [Fact]
    public void Spawn_positions_on_a_ring_are_at_least_two()
    {
        var zone = SpawnZone();
        zone.eGenPosType = eSceneSpawnZoneGenPosType.ring;
        // One segment is treated as two, which lie opposite each other at 5 + 1 and 5 - 1; index 2
        // wraps round to the first.
        zone.nRingSegments = 1;
        Assert.Equal(
            (6, 4, 6),
            (zone._GenerateSpawnPosByIndex(0).X, zone._GenerateSpawnPosByIndex(1).X, zone._GenerateSpawnPosByIndex(2).X)
        );
    }

    [Fact]
    public void Random_spawn_positions_lie_in_their_zone()
    {
        var zone = SpawnZone();
        zone.eGenPosType = eSceneSpawnZoneGenPosType.random;
        for (int i = 0; i < 20; i++)
        {
            var at = zone.GenerateSpawnPos();
            // Clamping to the zone's box changes nothing when the position is already inside. Both
            // corners have y = 1, so the height must match exactly.
            Assert.Equal(Vector3.Clamp(at, new(4, 1, 4), new(6, 1, 6)), at);
        }
    }

    [Fact]
    public void Aligned_spawn_positions_lie_in_the_section_that_has_the_focus()
    {
        var zone = SpawnZone();
        var sections = new Node("sections");
        new Node("s0", sections) { Position = new(100, 0, 0) }
            .Add<SceneSectionZoneRect>()
            .fRegionExtendX = 10;
        fight.mGameScene = new GameScene(null) { mSections = sections.Add<SceneSections>() };
        zone.eAlignType = eSceneSpawnZoneAlignType.move_section_ratio;
        zone.eGenPosType = eSceneSpawnZoneGenPosType.center;
        // These are percentages of the section, which spans 90 to 110 in x: 90 + 0.25 * 20 = 95,
        // and half way in z is 0. The zone's own place at (5, 1, 5) has no part in the result.
        zone.fX = 25;
        zone.fZ = 50;
        Assert.Equal(new Vector3(95, 0, 0), zone.GenerateSpawnPos());
    }

    [Fact]
    public void A_trigger_zone_fires_each_time_the_hero_or_all_allies_have_come_in()
    {
        int told = 0;
        var zone = Zone<SceneTriggerZone>(default);
        fight.mGameScene = new GameScene(null) { mBC = new Node("logic").Add<BLLContainer>() };
        // The trigger hangs below the container before InitFresh is called, and its event and
        // parameter equal the zone's, so that it hears the zone.
        var trigger = new Node("t", fight.mGameScene.mBC.Node).Add<BLLTrigger>();
        trigger.eSceneEvent = 77;
        trigger.nSceneEventParam = 5;
        trigger.fCheckInterval = 0;
        fight.mGameScene.mBC.InitFresh();
        zone.nSceneEvent = 77;
        zone.nSceneEventParam = 5;
        // Lets enough time pass for the zone to look, then lets the trigger react. Setting the
        // trigger back to listening allows the next firing to be counted; the expected number is
        // the total so far.
        void Look(int expected)
        {
            zone.DoUpdate(0.1f);
            trigger.DoUpdate(0);
            if (trigger.bTriggered)
                told++;
            trigger.ChangeStatus((int)eBLLTriggerStatus.listen);
            Assert.Equal(expected, told);
        }

        zone.bIsTriggering = true;
        Look(0); // without a hero to look for, it keeps its state
        Assert.True(zone.bIsTriggering);
        zone.bIsTriggering = false;
        fight.Self = Character(default);
        zone.DoUpdate(0.05f);
        Assert.False(zone.bIsTriggering); // not yet time to look
        Look(1);
        // The hero is still inside, so nothing fires. He has to be seen outside once before coming
        // in counts again.
        Look(1);
        fight.Self.SetPos(new(9, 0, 0));
        Look(1);
        fight.Self.SetPos(default);
        Look(2);

        zone.nDetectTarget = SceneTriggerZone.eDetectTarget.all_ally_team;
        var ally = Character(new(9, 0, 0));
        // The ally is outside, so the team is not complete. This look also ends the state left by
        // the hero's entry, without which the ally's arrival would not fire.
        Look(2);
        ally.SetPos(default);
        zone.bDisableOnTrigger = true;
        Look(3);
        Assert.False(zone.Node.Active);
        // The zone switched itself off when it fired, so it is turned on and reset by hand. An
        // empty team then counts as complete.
        fight.mPlayerManager!.lstPlayers.Clear();
        zone.Node.Active = true;
        zone.bIsTriggering = false;
        Look(4); // no ally at all
    }

    /// <summary>A section in the shape of an L, from (20, 0) to (24, 4).</summary>
    static SceneSectionZonePolygon Outline(Node? parent)
    {
        var outline = new Node("outline", parent) { Position = new(20, 0, 0) }.Add<SceneSectionZonePolygon>();
        // Corners are x and z relative to the node. The missing quarter of the L runs from 2 to 4
        // in both directions.
        outline.polyZone.lstVtx = [new(0, 0), new(0, 4), new(2, 4), new(2, 2), new(4, 2), new(4, 0)];
        // The corners were replaced after the component was added, so its shape has to be worked
        // out anew.
        outline.SetDirtyAndRefresh();
        return outline;
    }

    [Fact]
    public void A_section_is_found_by_position_and_the_hinted_one_comes_first()
    {
        var root = new Node("sections");
        new Node("s0", root).Add<SceneSectionZoneRect>();
        // This child holds no zone and gets no number, so the section at x = 1 has index 1, not 2.
        new Node("none", new Node("s1", root));
        new Node("s2", root) { Position = new(1, 0, 0) }.Add<SceneSectionZoneRect>();
        Outline(root);
        var sections = root.Add<SceneSections>();

        Assert.Equal((3, null), (sections.Count, sections.At(3)));
        // The last argument is the hint. The first two sections overlap at 0.5, so the hint
        // decides; at 1.5 the hinted one does not fit and the others are searched. A hint outside
        // the range, such as -1 or 9, does no harm.
        Assert.Equal(0, sections.FindSectionByPosRadius(0.5f, 0, 0, -1));
        Assert.Equal(1, sections.FindSectionByPosRadius(0.5f, 0, 0, 1));
        Assert.Equal(1, sections.FindSectionByPosRadius(1.5f, 0, 0, 0));
        Assert.Equal(-1, sections.FindSectionByPosRadius(9, 0, 0, 9));
    }

    [Fact]
    public void A_section_with_an_outline_keeps_positions_and_circles_within_its_border()
    {
        var outline = Outline(null);
        // The rectangle comes from the node's position and the default extent, not from the
        // outline.
        Assert.Equal(new Rect(19, -1, 2, 2), outline.GetRect());

        Assert.True(outline.CheckPointInZone2D(new(21, 50, 0.5f)));
        // A point right on the border is outside here, unlike in a plain zone. Height plays no
        // part, as the 50 above shows.
        Assert.False(outline.CheckPointInZone2D(new(20, 0, 1)));
        Assert.False(outline.CheckPointInZone2D(new(23, 0, 3)));
        Assert.True(outline.CheckCircleInZone2D(21.2f, 1, 0.5f)); // over the cut between two pieces
        Assert.False(outline.CheckCircleInZone2D(20.2f, 1, 0.5f));
        Assert.True(outline.ClampPosInside(23, 0.5f, 23, -3, 0.5f, out _, out float z));
        // The circle stops its radius of 0.5 plus a margin of 0.05 away from the border at z = 0.
        Assert.Equal(0.55f, z, 0.001f);
        // From a start outside the outline nothing is clamped, and the wanted position is handed
        // back unchanged.
        Assert.False(outline.ClampPosInside(50, 0, 60, 0, 0.5f, out float x, out _));
        Assert.Equal(60, x);
    }

    [Fact]
    public void Way_points_are_numbered_and_closed()
    {
        var way = new SceneWayPointMgr();
        Assert.Null(way.FindNearestWayPoint(0, 0, false));
        SceneWayPoint Point(float x) => new Node("w") { Position = new(x, 0, 0) }.Add<SceneWayPoint>();
        SceneWayPoint left = Point(-2),
            right = Point(2),
            far = Point(1000);
        way.Init([left, right, far]);
        Assert.Equal((1, right, null), (right.nIndex, way.At(1), way.At(3)));
        // Both near points are 2 away, and the earlier in the list wins the tie.
        Assert.Same(left, way.FindNearestWayPoint(0, 0, false));
        way.CloseWayPoint(0);
        // There is no point 9, and closing it has no effect.
        way.CloseWayPoint(9);
        Assert.Same(right, way.FindNearestWayPoint(0, 0, true));
        way.CloseWayPoint(1);
        // The far point is still open, but at a distance of 1000 it is out of the search's reach.
        Assert.Null(way.FindNearestWayPoint(0, 0, true));
    }

    [Fact]
    public void A_blocker_pushes_characters_out_of_it()
    {
        GameContext.mClient = new Client();
        var blockers = fight.mBlockerMgr;
        var pillar = new Node("pillar").Add<GameCylinderBlocker>();
        pillar.fRadius = 1;
        Assert.True(blockers.CalcBlockerCollideAndPush(new(1.2f, 0), default, 0.5f, out var push));
        // The two radii add up to 1.5, and the push goes 0.1 beyond that: 1.6 - 1.2 = 0.4.
        Assert.Equal(0.4f, push.X, 0.0001f);
        // At the very centre there is no direction to push in, so the x axis is taken.
        Assert.True(blockers.CalcBlockerCollideAndPush(default, default, 0.5f, out push));
        Assert.Equal(new Vector2(1.6f, 0), push);
        // Merely touching, at exactly 1 + 0.5, is no collision.
        Assert.False(blockers.CalcBlockerCollideAndPush(new(1.5f, 0), default, 0.5f, out _));
        pillar.Active = false;
        Assert.Empty(blockers.lstBlocker);
    }

    [Fact]
    public void A_carrier_moves_its_riders_while_it_is_active()
    {
        GameContext.mClient = new Client();
        var lift = new Node("lift").Add<GameSceneCarrierZone>();
        var rider = Character(new(1, 0, 0));
        var control = rider.Node.Add<PlayerCharCtrl>();
        rider.mCharCtrl = control;
        // The lift moves after the rider has been placed on it; the distance since its last known
        // position is added to the rider's movement.
        lift.Node.Position = new(0, 0, 0.5f);
        fight.mSceneCarrierMgr!.ProcPlayerCarry(0);
        Assert.Equal(new Vector3(0, 0, 0.5f), control._vMoveInFrameAccumulate);
        lift.Node.Active = false;
        // A move made while the lift is off must not be carried over when it comes back, or the
        // sum would grow to 1.
        lift.Node.Position = new(0, 0, 1);
        lift.Node.Active = true;
        fight.mSceneCarrierMgr.ProcPlayerCarry(0);
        Assert.Equal(new Vector3(0, 0, 0.5f), control._vMoveInFrameAccumulate);
    }
}
