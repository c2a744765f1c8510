/*
 * Tests weapons from their configuration to their owners: how acts are read from XML, how a model
 * is attached to a hero's bones, and how picking, dropping and releasing change hands. The
 * constructor supplies the act table and a bundle with the axe model, and Weapon spawns an axe
 * with a given act id. A hero's cls follows the weapon he uses, so most ownership checks compare
 * cls with the act id, together with the weapon's mOwner.
 */
namespace Orvel.Tests;

public class WeaponTests : Arena
{
    /// <summary>
    /// Act 106 has the states 100 and 200 and none for throwing. Its Shoot is nested in an Any
    /// element and must be found there too, and the second act has an id that is no number.
    /// </summary>
    const string Acts = """
        <Root><WeaponAct id="106">
          <State id="100"><Anim name="lie"/><Any><Shoot frame="0" ShootID="5" Offset="0,1,0"/></Any><CamShake frame="0"/><Audio event="a"/></State>
          <State id="200"/>
        </WeaponAct><WeaponAct id="x"/></Root>
        """;

    public WeaponTests()
        : base(("WeaponAct", Acts)) =>
        WriteBundle(
            "playerweaponaxe",
            (
                "wpaxe.node.json",
                """
                { "name": "wpaxe", "components": [ { "type": "WeaponModel" } ], "nodes": [
                  { "name": "blade", "pos": [0, 0.5, 0], "components": [ { "type": "WeaponRebind", "sBindBone": "Chest" } ] },
                  { "name": "tail", "pos": [0, -0.5, 0], "components": [ { "type": "WeaponRebind", "sBindBone": "NoBone" } ] } ] }
                """
            )
        );

    WeaponObj Weapon(int act) => mode.SpawnWeaponObj("axe", act)!;

    [Fact]
    public void The_states_of_a_weapon_are_read_with_their_defaults()
    {
        var idle = WeaponActConfMgr.Instance.GetActConf(106)!.lstStateConf[0];
        Assert.Equal((WeaponDef.STATE_IDLE, "lie"), (idle.idx, idle.anm.sAnm));
        // A Shoot at frame 0 is read as frame 0.1, while the CamShake below keeps its 0. A missing
        // volume becomes 1.
        Assert.Equal((0.1f, new Vector3(0, 1, 0)), (idle.lstShoot[0].frame, idle.lstShoot[0].vOffset));
        Assert.Equal((0f, 1f), (idle.lstCamShake[0].frame, idle.lstAudio[0].vol));
        Assert.Null(WeaponActConfMgr.Instance.GetActConf(107));
        Assert.Contains(log.Errors, line => line.Contains("id=\"x\""));
    }

    [Fact]
    public void The_permanent_weapon_of_a_hero_hangs_on_his_bones_and_gives_him_its_acts()
    {
        var hero = Hero();
        Assert.Equal(HeroClass, hero.cls);
        var own = Weapon(106);
        var blade = own.mModel!.Node.Find("blade")!;
        hero.SetPermanentWeapon(own, false);
        Assert.Equal((106, WeaponDef.STATE_HOLD), (hero.cls, own.GetAction()));
        // Binding moves the node itself under the hero's bone and zeroes its local position, so
        // the blade sits exactly on the bone.
        Assert.Equal((hero.mModel!.FindBone("Chest"), default(Vector3)), (blade.Parent, blade.LocalPosition));

        own.UnbindFromPlayer();
        Assert.Equal((own.mModel.Node, new Vector3(0, 0.5f, 0)), (blade.Parent, blade.LocalPosition));
        Assert.Equal(WeaponDef.STATE_IDLE, own.GetAction());
        // True is returned even though the state is missing, so callers have to read GetAction to
        // learn what is really playing.
        Assert.True(own.SetState(WeaponDef.STATE_THROW));
        Assert.Equal(WeaponDef.STATE_HOLD, own.GetAction()); // it has no state for throwing, and takes its last one

        hero.ReleasePermanentWeapon();
        hero.RefreshStateMgr(10);
        // The weapon is checked after a step of the engine, because destruction takes effect with
        // the frame and not necessarily within the release.
        engine.Step(Frame);
        Assert.False(own.IsAlive());
        Assert.Equal(PlayerDef.DEFAULT_EMPTYHAND_ACT, hero.cls);
    }

    [Fact]
    public void A_picked_weapon_replaces_the_last_one_and_the_permanent_one_until_it_is_dropped()
    {
        var hero = Hero();
        hero.SetPermanentWeapon(Weapon(106), false);
        WeaponObj first = Weapon(107),
            second = Weapon(108);
        Assert.Equal(0, first.GetAction()); // no states of its own
        hero.PickWeapon(first);
        hero.PickWeapon(second);
        // Picking the second weapon takes the owner from the first one, and the permanent weapon
        // stays in the background with its class 106.
        Assert.Equal((108, null), (hero.cls, first.mOwner));
        Assert.Same(second, hero.DropWeapon());
        // A second drop finds nothing that can be dropped and returns null; the permanent weapon
        // is not given away in its place.
        Assert.Null(hero.DropWeapon());
        Assert.Equal(106, hero.cls);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Whoever_loses_a_weapon_to_another_character_has_his_own_acts_back(bool wasOwn, bool becomesOwn)
    {
        PlayerObj first = Hero(),
            second = Hero(2, new(3, 0, 0));
        var weapon = Weapon(106);
        void Give(PlayerObj to, bool own)
        {
            if (own)
                to.SetPermanentWeapon(weapon, false);
            else
                to.PickWeapon(weapon);
        }
        Give(first, wasOwn);
        Give(second, becomesOwn);
        // Both slots of the first hero must be empty, whichever slot the weapon was in and
        // whichever it goes to in the four rows.
        Assert.Equal((null, null), (first.mWeaponDropable, first.mWeaponPerm));
        Assert.Equal((PlayerDef.DEFAULT_EMPTYHAND_ACT, 106, second), (first.cls, second.cls, weapon.mOwner));

        // The former owner is released while the weapon belongs to the second hero. A reference
        // left behind in the first would destroy it here, at the latest in the following step.
        first.ReleaseSub();
        engine.Step(Frame);
        Assert.True(weapon.IsAlive());
    }

    [Fact]
    public void The_state_of_a_weapon_goes_on_only_while_nobody_holds_it()
    {
        var weapon = Weapon(106);
        var state = weapon.lstState[0];
        weapon.DoUpdate(Frame);
        Assert.Equal((0f, 1f), (state.fLastFrame, state.fCurFrame));
        weapon.BindToPlayer(Hero());
        // The same state object is put back after binding, so that the unchanged frame below is
        // due to the holder and not to a different state.
        weapon._CurState = state;
        weapon.DoUpdate(Frame);
        Assert.Equal(1, state.fCurFrame);
    }
}
