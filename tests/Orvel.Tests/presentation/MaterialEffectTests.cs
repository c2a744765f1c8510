/*
 * Tests how PlayerMaterialControl and WeaponMaterialControl choose shaders and values for
 * renderers, and when they return to the base look. The constructor registers the shaders by name,
 * creates a hero and gives his parts a painted toon material. A test then raises a look through a
 * hit, armour, an effect or a registered Wish; Update picks one as mCurInput, and the outcome is
 * read from the renderer's Own material. Other tests cover hidden parts, held weapons and the
 * lights that tint characters.
 */
namespace Orvel.Tests;

/// <summary>Flashes, glows and other looks of characters and weapons.</summary>
public class MaterialEffectTests : EffectStage
{
    /// <summary>
    /// A look under the test's control: it asks for its kind with its priority as long as On is
    /// true, and as its time stays at 0 of 1 it does not run out.
    /// </summary>
    sealed class Wish(int priority, ePlayerMaterialEffectType kind) : IPlayerMaterialInput
    {
        public bool On = true;

        public string Name() => "wish";

        public int Priority() => priority;

        public bool Enabled() => On;

        public float Duration() => 1;

        public float Time() => 0;

        public int EffectType() => (int)kind;

        /// <summary>
        /// Red carries the index, so a test can tell which colour an applier asked for.
        /// </summary>
        public Color GetColor(int i) => new(i, 0.5f, 0.5f);

        /// <summary>
        /// The whole part of the value is the index: 2.25 in a property means that value 2 was
        /// read.
        /// </summary>
        public float GetValue(int i) => i + 0.25f;
    }

    readonly PlayerObj hero;
    readonly PlayerMaterialControl look;
    readonly Renderer body;
    readonly Renderer blade;
    readonly Shader toon;

    public MaterialEffectTests()
    {
        toon = Known("Player/Toon", "_Color", "_LightColor", "_OutlineW");
        Known("Player/StatusS", "_Color");
        Known("Player/RimLitSolid", "_Color", "_RimColor", "_RimPower");
        // These are needed by name only, so no property is declared on them.
        foreach (
            string name in (string[])["Dissolve", "RimLit2", "DissolveWorldY", "TransparentAndAdd", "DissolveDuelTexR"]
        )
            Known("Player/" + name);
        hero = Hero();
        look = hero.mPlayerMtrlCtrl!;
        (body, blade) = (look.GetPartByIndex(0)!.mRend, look.GetPartByIndex(1)!.mRend);
        // The parts already exist once the hero is made, so the remembered base material is
        // replaced together with the renderer's. Otherwise the control would return to an
        // unpainted one.
        foreach (var part in look.lstParts)
            part.mOriginalMtrl1 = Paint(part.mRend, toon);
        // One frame runs before each test, so that it starts from the settled base look.
        look.Update(Frame);
    }

    void Hit(int kind) => look.mMInput.NotifyBeHit(new() { eBeHitType = kind });

    [Fact]
    public void A_hit_flashes_for_a_moment_and_the_base_comes_back()
    {
        Assert.Equal((3, "Aura"), (look.GetPartCount(), look.GetPartByIndex(2)!.mRend.Node.Name));
        Hit(1);
        look.Update(0.1f);
        Assert.Equal(("Player/StatusS", 0.6f), (body.Own!.Shader!.Name, MathF.Round(body.Own.GetColor(Color).R, 3)));
        Assert.Equal("Player/Toon", look.GetPartByIndex(2)!.mRend.Own!.Shader!.Name); // a decoration, not the body
        // Together 0.21 s have passed, which is longer than the flash lasts, so shader and colour
        // are those of the base again.
        look.Update(0.11f);
        Assert.Equal((toon, new Color(0.2f, 0.4f, 0.6f)), (body.Own.Shader, body.Own.GetColor(Color)));
        body.Own.Set(Color, Vorn.Color.Black);
        look.Update(0.1f);
        // Without a flash or glow, nothing writes to the material.
        Assert.Equal(Vorn.Color.Black, body.Own.GetColor(Color));
        // This kind of hit raises no look at all.
        Hit(3);
        look.Update(0.01f);
        Assert.Null(look.mCurInput);
    }

    /// <summary>
    /// A flash outranks the registered look of priority 1, which must take over again afterwards.
    /// The first row changes only the outline and so has to keep the light's red of 0.7; the second
    /// writes that colour itself, with the red 0 of colour 0.
    /// </summary>
    [Theory]
    [InlineData(ePlayerMaterialEffectType.outline_w, "_OutlineW", 0.25f, 0.7f)]
    [InlineData(ePlayerMaterialEffectType.override_toon_shade_color, "_LightColor", 0, 0)]
    public void After_a_flash_the_body_has_its_shader_and_colour_again_below_a_lesser_effect(
        ePlayerMaterialEffectType kind,
        string property,
        float value,
        float light
    )
    {
        body.Own!.Set(Shader.Id("_LightColor"), new Color(0.7f, 0.5f, 0.5f)); // the stage's
        look.mMInput.RegInput(new Wish(1, kind));
        // The first round checks the look before any flash, the second after one. A value left
        // over from the flash would fail only in the second.
        for (int i = 0; i < 2; i++)
        {
            look.Update(Frame);
            Assert.Equal(toon, body.Own.Shader);
            Assert.Equal(new Color(0.2f, 0.4f, 0.6f), body.Own.GetColor(Color));
            Assert.Equal(value, body.Own.GetVector(Shader.Id(property)).X);
            Assert.Equal(light, body.Own.GetColor(Shader.Id("_LightColor")).R);
            Hit(1);
            look.Update(0.1f);
            Assert.Equal("Player/StatusS", body.Own.Shader!.Name);
            // By now 0.3 s have passed since the hit, enough to end the flash before the loop
            // starts over.
            look.Update(0.2f);
        }
    }

    [Fact]
    public void Super_armour_glows_and_answers_hits_in_white()
    {
        hero.mStateMgr!.mStateMgrBattleAttr.bati = 10.5f;
        look.Update(0.25f); // to the darkest moment of the yellow pulse
        Assert.Equal(
            ("Player/RimLitSolid", 106 / 255f),
            (body.Own!.Shader!.Name, body.Own.GetColor(Shader.Id("_RimColor")).R)
        );
        Hit(1);
        look.Update(0.01f);
        // Armour outranks a hit of kind 1, so the glow stays. Only kind 2 is answered below, with
        // a white flash of its own.
        Assert.Equal("Bati", look.mCurInput!.Name());
        Hit(2);
        look.Update(0.01f);
        Assert.Equal(("BatiBehit", Vorn.Color.White), (look.mCurInput.Name(), body.Own.GetColor(Color)));
        // The white answer is over after 0.2 s, and the glow returns because the armour is still
        // up.
        look.Update(0.2f);
        Assert.Equal(("Bati", "Player/RimLitSolid"), (look.mCurInput.Name(), body.Own.Shader!.Name));
        hero.mStateMgr.mStateMgrBattleAttr.bati = 7.9f;
        look.Update(0.01f);
        Assert.Null(look.mCurInput); // the lesser armour glows on NPCs only
        // The pulse's clock is set back, so a later glow begins at its start.
        Assert.Equal(0, look.mMInput.mBati!.fTime);
    }

    [Fact]
    public void The_first_of_two_looks_with_one_priority_wins_and_an_unknown_kind_changes_nothing()
    {
        // The highest priority is 7, held by a kind that no applier knows; first and second tie at
        // 6, and -999 lies below everything that is on.
        Wish first = new(6, ePlayerMaterialEffectType.color),
            second = new(6, ePlayerMaterialEffectType.outline_w),
            odd = new(7, (ePlayerMaterialEffectType)99),
            never = new(-999, ePlayerMaterialEffectType.color);
        // Registering first once more at the end must not push it behind second.
        foreach (var wish in (Wish[])[first, second, odd, never, first])
            look.mMInput.RegInput(wish);
        look.Update(0.01f);
        // The unknown kind still wins the choice, and yet the shader stays the toon one.
        Assert.Equal((odd, toon), (look.mCurInput, body.Own!.Shader));
        odd.On = false;
        look.Update(0.01f);
        Assert.Same(first, look.mCurInput);
        first.On = false;
        look.Update(0.01f);
        Assert.Same(second, look.mCurInput);
        look.Reset();
        // Reset does more than end the current look: it also empties the list, so the wishes would
        // have to be registered again.
        Assert.Equal((null, toon, 0), (look.mCurInput, body.Own.Shader, look.mMInput.lstInput.Count));
    }

    /// <summary>
    /// The expected numbers show which input an applier reads: 0.25 is value 0, 2.25 is value 2,
    /// and a red of 0 or 1 is colour 0 or 1.
    /// </summary>
    [Theory]
    [InlineData(ePlayerMaterialEffectType.dissolve, "Player/Dissolve", "_ColorCutoff", 0.25f)]
    [InlineData(ePlayerMaterialEffectType.rimlit, "Player/RimLit2", "_RimPower", 0.25f)]
    [InlineData(ePlayerMaterialEffectType.dissolve_wy, "Player/DissolveWorldY", "_WYBoarder", 2.25f)]
    [InlineData(ePlayerMaterialEffectType.transparent, "Player/TransparentAndAdd", "_ColorAdd", 1)]
    [InlineData(ePlayerMaterialEffectType.dissolve_texr, "Player/DissolveDuelTexR", "_GlowColor", 0)]
    [InlineData(ePlayerMaterialEffectType.outline_w, "Player/Toon", "_OutlineW", 0.25f)]
    [InlineData(ePlayerMaterialEffectType.override_toon_shade_color, "Player/Toon", "_LightColor", 0)]
    [InlineData(ePlayerMaterialEffectType.defaultlt_changecolor, "Player/Toon", "_Color", 0)]
    [InlineData(ePlayerMaterialEffectType.internal_fake_light, "Player/Toon", "_LightColor", 1)]
    public void Each_kind_of_look_sets_its_shader_and_its_property(
        ePlayerMaterialEffectType kind,
        string shader,
        string property,
        float value
    )
    {
        // The applier is called directly, so neither priorities nor the control's update take
        // part. GetVector reads plain numbers and colours alike, with the number or the red in X.
        PlayerMaterialEffectApplierManager
            .Instance.Get((int)kind)
            .ApplyEffect(look.GetPartByIndex(0)!, new Wish(1, kind), true);
        Assert.Equal((shader, value), (body.Own!.Shader!.Name, body.Own.GetVector(Shader.Id(property)).X));
    }

    [Theory]
    [InlineData(ePlayerMaterialEffectType.dissolve)]
    [InlineData(ePlayerMaterialEffectType.dissolve_texr)]
    [InlineData(ePlayerMaterialEffectType.rimlit)]
    public void A_look_that_follows_a_flash_has_the_colour_of_the_body(ePlayerMaterialEffectType kind)
    {
        var own = body.Own!.GetColor(Color);
        Hit(1);
        look.Update(Frame);
        // Makes sure that the flash did change the colour; without that, the final comparison
        // would prove nothing.
        Assert.NotEqual(own, body.Own.GetColor(Color));

        // The look starts while the flash is still on, so the applier itself has to put the body's
        // colour back.
        PlayerMaterialEffectApplierManager
            .Instance.Get((int)kind)
            .ApplyEffect(look.GetPartByIndex(0)!, new Wish(1, kind), true);
        Assert.Equal(own, body.Own.GetColor(Color));
    }

    [Fact]
    public void A_model_wears_the_material_of_an_effect()
    {
        // The extra fields close the effect component and open a second one, so the node also gets
        // the renderer whose material will be worn.
        Templates(
            (
                "stone",
                Effect(
                    "EfPlayerModelMtrlEff",
                    """, "mType": "material_set_maintex", "fLifeSpan": 1 }, { "type": "MeshRenderer" """
                )
            )
        );
        var stone = hero.mActEffectMgr!.StartMtrlEff("stone")!;
        // The template names no material, so one is given to the effect's renderer before the next
        // update.
        stone.GetRenderer()!.Shared = new Material(Known("Stone", "_Crack"));
        var picture = new Texture(1, 1, new byte[4]);
        look.GetPartByIndex(0)!.mOriginalMtrl1!.MainTexture = picture;
        look.Update(0.01f);
        // This type takes the shader from the effect and the main texture from the character's
        // original material.
        Assert.Equal(("Stone", picture), (body.Own!.Shader!.Name, body.Own.MainTexture));
        var values = new PropertyBlock();
        values.Set(Shader.Id("_Crack"), 0.5f);
        // Values in the effect's property block have to reach the body in the next update, so an
        // animated effect shows on the character.
        stone.GetRenderer()!.SetBlock(values);
        look.Update(0.01f);
        body.GetBlock(values);
        Assert.Equal(0.5f, values.GetFloat(Shader.Id("_Crack")));
        stone.Node.Active = false;
        look.Update(0.01f);
        body.GetBlock(values);
        // Once the effect is off, its block has to be emptied as well as its material removed, or
        // its values would still override the base.
        Assert.Equal((toon, 0), (body.Own.Shader, values.Count));
    }

    [Fact]
    public void Acts_and_ustates_hide_parts_of_a_body()
    {
        var act = hero.mStateMgr!.mStateMgrBattleAttr;
        // Updates first, because a changed flag reaches the renderers only when the control runs.
        void Seen(bool bodySeen, bool bladeSeen)
        {
            look.Update(0.01f);
            Assert.Equal((bodySeen, bladeSeen), (body.Active, blade.Active));
        }
        // The text matches the part tag in the model, which only Blade has.
        act.arHidePart[1] = "Weapon";
        Seen(true, false);
        act.arHidePart[1] = "";
        hero.mUstateMgr!.mUstateAttr.bHideWeapon = true;
        Seen(true, false);
        hero.mUstateMgr.mUstateAttr.bHideWeapon = false;
        // Hiding the body takes the blade along, unlike the two weapon switches above.
        act.hidebody = true;
        Seen(false, false);
        act.hidebody = false;
        Seen(true, true);
        look.SetPartVisible("Blade", false);
        // Here the part is named by its node, and the node itself goes inactive rather than just
        // its renderer.
        Assert.False(blade.Node.Active);
    }

    [Fact]
    public void What_a_character_holds_is_hidden_with_him()
    {
        WriteBundle(
            "playerweaponpoker",
            ("wppoker.node.json", """{ "name": "wppoker", "components": [ { "type": "MeshRenderer" } ] }""")
        );
        WeaponObj own = mode.SpawnWeaponObj("poker", 0)!;
        WeaponObj picked = mode.SpawnWeaponObj("poker", 0)!;
        var act = hero.mStateMgr!.mStateMgrBattleAttr;
        void Seen(bool ownSeen, bool pickedSeen)
        {
            look.Update(Frame);
            Assert.Equal((ownSeen, pickedSeen), (Shows(own), Shows(picked)));
        }
        act.hidebody = true;
        // Nobody holds the weapons yet, so the hidden hero has no effect on them.
        Seen(true, true);
        hero.SetPermanentWeapon(own, false);
        hero.PickWeapon(picked);
        act.hidebody = true;
        Seen(false, false);
        hero.DropWeapon();
        // The dropped weapon shows again at once, though the hero is still hidden; the permanent
        // one stays hidden with him.
        Seen(false, true);
        act.hidebody = false;
        Seen(true, true);

        static bool Shows(WeaponObj weapon) => weapon.mModel!.arPart[0].mRend.Active;
    }

    [Fact]
    public void Nearer_lights_tint_characters()
    {
        var lights = FakeLightMgr.Instance;
        lights.GetLightingByRenderer(body, out var dir, out var light, out _);
        // Without any light the manager answers with this fixed direction and white.
        Assert.Equal((new Vector3(-2, 0, 0.5f), Vorn.Color.White), (dir, light));
        FakeLight Light(FakeLight.eLightType kind, float strength, Color color, Vector3 at)
        {
            // The node starts inactive, so that kind, strength and colour are set before the light
            // is switched on and becomes known to the manager.
            var made = new Node("light") { Position = at, Active = false }.Add<FakeLight>();
            made.eType = kind;
            made.fLightStr = strength;
            made.clLight = color;
            made.Node.Active = true;
            return made;
        }
        var weak = Light(FakeLight.eLightType.global, 1, new(0, 0, 1), default);
        var strong = Light(FakeLight.eLightType.global, 2, new(0, 0, 0.5f), default);
        var lamp = Light(FakeLight.eLightType.area_point, 1, new(1, 0, 0), body.Node.Position + new Vector3(0, 0, 5));
        lights.GetLightingByRenderer(body, out dir, out light, out _);
        // The stronger global light counts and the weaker one does not. At a distance of 5 the
        // lamp is mixed in by half: half of (1, 0, 0) and half of (0, 0, 0.5) give (0.5, 0, 0.25).
        Assert.Equal((new Color(0.5f, 0, 0.25f), new Vector3(0, 0, -2)), (light, dir));
        lamp.Node.Position += new Vector3(0, 0, 5);
        lights.GetLightingByRenderer(body, out _, out light, out _);
        // At a distance of 10 the lamp no longer reaches the body.
        Assert.Equal(0, light.R);
        strong.Active = false;
        // Losing the chosen global light does not bring back the weaker one by itself; that takes
        // the refresh from the scene.
        Assert.Null(lights.mGlobalLight);
        lights.RefreshFakeLightListFromScene();
        Assert.Same(weak, lights.mGlobalLight);
    }

    [Fact]
    public void A_weapon_on_the_ground_pulses()
    {
        WriteBundle(
            "weapon",
            ("club.node.json", """{ "name": "club", "components": [ { "type": "MeshRenderer" } ] }""")
        );
        var weapon = new Node("weapon").Add<WeaponObj>();
        weapon.mModel = new Node("model", weapon.Node).Add<WeaponModel>();
        var renderer = weapon.mModel.Node.Add<MeshRenderer>();
        Paint(renderer, toon);
        // The renderer and its paint have to be in place before the model is initialised and the
        // part list is built from it.
        weapon.mModel.DoInit(GameModelStartParams.Default);
        var control = new WeaponMaterialControl(weapon);
        control.RebuildPartList();
        weapon._CurState = new WeaponState_Idle(weapon, new() { idx = WeaponDef.STATE_IDLE });
        control.Update(0.5f);
        // While the weapon is idle, red pulses: 0.5 after half a second and full after one.
        Assert.Equal(0.5f, renderer.Own!.GetColor(Color).R, 3);
        control.Update(0.5f);
        Assert.Equal(1, renderer.Own.GetColor(Color).R, 3);
        weapon._CurState = null;
        control.Update(0.1f);
        // Without the idle state the pulse ends and the base red of 0.2 returns.
        Assert.Equal(0.2f, renderer.Own.GetColor(Color).R, 3);

        weapon.mMtrlCtrl = control;
        weapon.UnbindFromPlayer();
        weapon._CurState = new WeaponState_Idle(weapon, new() { idx = WeaponDef.STATE_IDLE });
        // The same pulse, now driven by the weapon's own update while nobody holds it; it begins
        // anew at 0.5.
        weapon.DoUpdate(0.5f);
        Assert.Equal(0.5f, renderer.Own.GetColor(Color).R, 3);
        weapon.BindToPlayer(hero);
        // Binding restores the base colour immediately, with no further update, so a picked weapon
        // does not keep a half-lit look.
        Assert.Equal(0.2f, renderer.Own.GetColor(Color).R, 3);
    }
}
