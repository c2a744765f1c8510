namespace Orvel.Tests;

public class WeaponTests : Arena
{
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
    public void The_text_of_weapon_states()
    {
        var idle = WeaponActConfMgr.Instance.GetActConf(106)!.lstStateConf[0];
        Assert.Equal(
            (100, "lie", 0.1f, new Vector3(0, 1, 0)),
            (idle.idx, idle.anm.sAnm, idle.lstShoot[0].frame, idle.lstShoot[0].vOffset)
        );
        Assert.Equal((0f, 1f), (idle.lstCamShake[0].frame, idle.lstAudio[0].vol));
        Assert.Null(WeaponActConfMgr.Instance.GetActConf(107));
        Assert.Contains(log.Errors, line => line.Contains("id=\"x\""));
    }

    [Fact]
    public void What_the_hero_holds_decides_its_acts_and_hangs_on_its_bones()
    {
        var hero = Hero();
        Assert.Equal(HeroClass, hero.cls);
        var own = Weapon(106);
        var blade = own.mModel!.Node.Find("blade")!;
        hero.SetPermanentWeapon(own, false);
        Assert.Equal((106, WeaponDef.STATE_HOLD), (hero.cls, own.GetAction()));
        Assert.Equal((hero.mModel!.FindBone("Chest"), default(Vector3)), (blade.Parent, blade.LocalPosition));

        WeaponObj first = Weapon(107),
            second = Weapon(108);
        Assert.Equal(0, first.GetAction()); // no states of its own
        hero.PickWeapon(first);
        hero.PickWeapon(second);
        Assert.Equal((108, null), (hero.cls, first.mOwner));
        Assert.Same(second, hero.DropWeapon());
        Assert.Null(hero.DropWeapon());
        Assert.Equal(106, hero.cls);

        own.UnbindFromPlayer();
        Assert.Equal((own.mModel.Node, new Vector3(0, 0.5f, 0)), (blade.Parent, blade.LocalPosition));
        Assert.Equal(WeaponDef.STATE_IDLE, own.GetAction());
        Assert.True(own.SetState(WeaponDef.STATE_THROW));
        Assert.Equal(WeaponDef.STATE_HOLD, own.GetAction()); // it has no state for throwing, and takes its last one

        hero.ReleasePermanentWeapon();
        hero.RefreshStateMgr(10);
        engine.Step(Frame);
        Assert.False(own.IsAlive());
        Assert.Equal(PlayerDef.DEFAULT_EMPTYHAND_ACT, hero.cls);
    }

    [Fact]
    public void Events_come_once_and_only_while_nobody_holds_the_weapon()
    {
        var weapon = Weapon(106);
        var state = weapon.lstState[0];
        weapon.DoUpdate(Frame);
        Assert.Equal((0f, 1f), (state.fLastFrame, state.fCurFrame));
        weapon.BindToPlayer(Hero());
        weapon._CurState = state;
        weapon.DoUpdate(Frame);
        Assert.Equal(1, state.fCurFrame);
    }
}
