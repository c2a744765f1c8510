/*
 * Checks what happens when a character meets walls and floors: the rebound, the landing, the end
 * of a leap, the harm done by a wall, and the shaking of his model. Some tests hand a made-up
 * MoveHit straight to OnMoveHit and look at the velocity; others play frames through Step until
 * the floor is reached. OwnActs supplies acts of several parts, and nSubActIndex then tells
 * whether a landing has ended a part. Such acts have to be in place before SetAction starts them.
 */
namespace Orvel.Tests;

public class CollisionTests : Arena
{
    /// <summary>The velocity of a flying hero after he has hit a solid with this normal.</summary>
    Vector3 Hit(Vector3 velocity, Vector3 normal, GameSceneCollider.eRebounceType? kind = null)
    {
        var hero = Hero();
        // The act starts before the velocity is set, so its start cannot alter the speed under
        // test. The box may stand five units away because the hit is handed over by hand.
        hero.SetAction(170, 2); // in the air
        var solid = Ground(new(5, 0, 0), Vector3.One);
        if (kind is { } marked)
            solid.Node.Add<GameSceneCollider>().eType = marked;
        hero.mCharCtrl!.vVelocity = velocity;
        hero.mCharCtrl.OnMoveHit(new MoveHit { Solid = solid, Normal = normal });
        return hero.mCharCtrl.vVelocity;
    }

    /// <summary>
    /// He flies at 2 straight into the wall. The default turns that into 2 * -0.6 = -1.2, with or
    /// without a marked collider, while slip lets him go on at half his speed.
    /// </summary>
    [Theory]
    [InlineData(null, 2 * -0.6f)]
    [InlineData(GameSceneCollider.eRebounceType.default_rebounce, 2 * -0.6f)]
    [InlineData(GameSceneCollider.eRebounceType.slip, 1)]
    [InlineData((GameSceneCollider.eRebounceType)7, 2)] // there is no such kind, so his speed stays
    public void Walls_throw_a_flying_character_back(GameSceneCollider.eRebounceType? kind, float after) =>
        Assert.Equal(after, Hit(new(2, 0, 0), -Vector3.UnitX, kind).X, 0.001f);

    [Theory]
    [InlineData(0.3f, -4)]
    [InlineData(0.31f, 0)]
    public void Only_floors_end_a_fall(float normalY, float after)
    {
        // With the limit for walls down at 0.1, a normal of 0.3 is neither wall nor floor and his
        // fall goes on at -4. At 0.31 it is a floor and the fall ends. The x part is computed so
        // that the normal has length 1.
        ClientSettings.fCharacterWallReboundMaxY = 0.1f;
        Assert.Equal(after, Hit(new(1, -4, 0), new(MathF.Sqrt(1 - normalY * normalY), normalY, 0)).Y, 0.001f);
    }

    [Fact]
    public void Landing_leaves_the_speed_as_the_next_part_of_the_act_has_set_it()
    {
        var hero = Hero();
        OwnActs(
            hero,
            """<Anm id="170"><SubAct TimeRange="0,20" MoveMode="fall" StopOnGround="1"/><SubAct TimeRange="20,40" MoveMode="fly"/></Anm>"""
        );
        hero.SetAction(170, ActOverride.Always);
        var floor = new MoveHit { Solid = Ground(default, Vector3.One), Normal = Vector3.UnitY };
        hero.mCharCtrl!.vVelocity = new(2, -4, 0);
        // While an upward push is pending, touching the floor is no landing, so the act stays in
        // its first part.
        hero.AddVelocity(new(0, 3, 0)); // a wall has just thrown him up again
        hero.mCharCtrl.OnMoveHit(floor);
        Assert.Equal(0, hero.GetTimeLine()!.nSubActIndex);

        // Clearing removes the push, and the same hit now counts. The second part starts with no
        // speed, and the landing must not bring back the 2 along x.
        hero.mCharCtrl.ClearCurVelocity();
        hero.mCharCtrl.vVelocity = new(2, -4, 0);
        hero.mCharCtrl.OnMoveHit(floor);
        Assert.Equal((1, default), (hero.GetTimeLine()!.nSubActIndex, hero.mCharCtrl.vVelocity));
    }

    /// <summary>The first part of the act is the leap. It has ended when the hero plays the second part.</summary>
    [Theory]
    [InlineData("""StopOnGroundAndFall="1" StartPosOffset="0,1.5" """, 1.2f)]
    [InlineData("""StopOnGround="1" StartPosOffset="0,1.5" """, 1.2f)]
    [InlineData("""StopOnGroundAndFall="1" """, 0.8f, 6)] // thrown up by its start
    [InlineData("""StopOnGround="1" """, 0.8f, 6)]
    [InlineData("""StopOnGround="1" """, 0.8f, 6, 0.01f)] // from a lift that goes down
    public void A_leap_ends_where_it_lands(string leap, float height, float speed = 0, float sunk = 0)
    {
        var hero = Hero();
        OwnActs(
            hero,
            $"""<Anm id="210"><SubAct TimeRange="0,20" MoveMode="fall" StopOnEnd="0" {leap}/><SubAct TimeRange="20,60"/></Anm>"""
        );
        // The act comes first, then the throw and the sinking, so that both act on the leap
        // itself. Neither the start near the floor nor the 0.01 downwards may count as its
        // landing.
        hero.SetAction(210, ActOverride.Always);
        hero.AddVelocity(new(0, speed, 0));
        hero.AddMove(new(0, -sunk, 0));
        float top = 0;
        // Two seconds at most, so a leap that never lands fails the check of the part below
        // instead of running on.
        for (int i = 0; i < 100 && hero.GetTimeLine()!.nSubActIndex == 0; i++)
        {
            Step(hero, 1);
            top = MathF.Max(top, hero.GetPos().Y);
        }
        Assert.InRange(top, height, height + 0.6f);
        Assert.Equal(1, hero.GetTimeLine()!.nSubActIndex);
        // A standing hero rests about 0.08 above the floor, whose top is at 0.
        Assert.Equal(0.08f, hero.GetPos().Y, 0.02f);
    }

    [Fact]
    public void After_a_bounce_the_part_lasts_until_the_next_landing()
    {
        var hero = Hero();
        OwnActs(
            hero,
            """
            <Anm id="210"><SubAct TimeRange="0,20" MoveMode="fall" StopOnEnd="0" StopOnGround="1"/>
              <SubAct TimeRange="20,40" MoveMode="fall" StopOnEnd="0" StopOnGround="1"><Bounce BounceY="5" BounceYInheritMax="9"/></SubAct>
              <SubAct TimeRange="40,80"/></Anm>
            """
        );
        hero.SetAction(210, ActOverride.Always);
        hero.AddVelocity(new(0, 6, 0));
        float top = 0;
        for (int i = 0; i < 100 && hero.GetTimeLine()!.nSubActIndex < 2; i++)
        {
            Step(hero, 1);
            // Just the height of the second part is taken. If the landing that started this part
            // also ended it, the top would stay near 0.08 and miss the range.
            if (hero.GetTimeLine()!.nSubActIndex == 1)
                top = MathF.Max(top, hero.GetPos().Y);
        }
        Assert.InRange(top, 0.5f, 0.8f);
        Assert.Equal(0.08f, hero.GetPos().Y, 0.02f);
    }

    [Fact]
    public void A_hero_who_cannot_be_moved_gets_up_after_a_throw()
    {
        var hero = Hero();
        // His position is fixed, yet the throw still has to run through to standing within 60
        // steps, or 1.2 seconds.
        hero.mAttr!.bFixPosition = true;
        hero.SetAction(ActIds.HurtFly, ActOverride.Always);
        hero.AddVelocity(new(2, 9, 0));
        Step(hero, 60);
        Assert.Equal((int)ePlayerState.stand, hero.GetState());
    }

    [Fact]
    public void A_wall_hurts_a_thrown_hero_at_most_once_a_second()
    {
        var hero = Hero();
        hero.NotifyWallRebound(default);
        Assert.Equal(0, hero.GetCountDown(HitProIds.WallRebound)); // he was not hurt when he flew there
        hero.mStateMgr!.SetStateByType((int)ePlayerState.hurtfly);
        hero.NotifyWallRebound(default);
        Assert.Equal(1, hero.GetCountDown(HitProIds.WallRebound));
        // Half of the second is left, and the next rebound must neither restart nor lengthen it.
        hero.mCountDown.DoUpdate(0.5f);
        hero.NotifyWallRebound(default);
        Assert.Equal(0.5f, hero.GetCountDown(HitProIds.WallRebound));
    }

    [Fact]
    public void A_shake_swings_out_and_ends_where_it_began()
    {
        var hero = Hero();
        var model = hero.mModel!.Node;
        hero.ShakeBody(0.3f, 0.1f, 0, 0.03f);
        // This call must be ignored: a shake of 9 seconds would still be running at the end.
        hero.ShakeBody(9, 9, 9, 0); // one at a time
        var sides = new List<int>();
        for (int i = 0; i < 30; i++)
        {
            // Thirty steps of 0.0101 make 0.303 seconds, just past the 0.3 of the shake. Swings of
            // 0.03 make about ten changes of side, of which at least eight must be seen.
            engine.Step(0.0101f);
            int side = MathF.Sign(model.LocalPosition.X);
            if (side != 0 && (sides.Count == 0 || sides[^1] != side))
                sides.Add(side);
        }
        Assert.Equal(-1, sides[0]);
        Assert.InRange(sides.Count, 8, 10);
        Assert.Equal(default, model.LocalPosition);
        Assert.Null(hero.Node.Get<PlayerShake>());
    }
}
