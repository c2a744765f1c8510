/*
 * Exercises the battle HUD's skill buttons, drag aiming, joystick and keys by feeding in fingers,
 * keys and time, then reading what the panel, a button or the player input reports. Panel builds a
 * skill panel and stores it in screen.mUISkill, Steered makes the hero, and screen.OnSelfPlayerSet
 * ties the two together, so it has to come after both. Touch and Hold take the complete set of
 * fingers or keys that are down, so whatever the next call leaves out is released.
 */
using static Orvel.PlayerSkillChain;

namespace Orvel.Tests;

/// <summary>Skill buttons, joystick and the keys that stand for them.</summary>
public sealed class TouchControlTests : HudStage
{
    const int Fist = (int)ePlayerSkillChain.attack;

    /// <summary>
    /// The defaults are zero or empty, so a test names just the one setting its outcome depends on.
    /// </summary>
    static SkillDetailConf Skill(string icon = "", float stage = 0, float lasting = 0, int drag = 0) =>
        new()
        {
            icon = icon,
            stage_timeout = stage,
            lasting_duration = lasting,
            nShowDrag = drag,
        };

    /// <summary>
    /// The result goes straight into screen.mUISkill, where OnSelfPlayerSet looks for it, so a test
    /// may drop the return value.
    /// </summary>
    UIBattleSkill Panel(Action<UIBattleSkillBtn>? author = null) =>
        screen.mUISkill = Authored<UIBattleSkill>(panel =>
        {
            panel.btnAttack = Button(panel.Node);
            panel.btnDodgeSkill = Button(panel.Node);
            panel.uilstSkCombo = Rows<UIBattleSkillBtn>(button => author?.Invoke(button), panel.Node);
            panel.uilstUsableItem = Rows<UIBattleUsableItemBtn>(
                item => item.txtNum = UiStage.Make<UITextLocalize>("Number", item.Node),
                panel.Node
            );
            // A position other than zero shows whether laying out the skill buttons moves the item
            // list, for which the settings have no entry.
            panel.uilstUsableItem.Node.LocalPosition = new(5, 6, 7);
            // Children are found by name, the name being the slot number. Slot 3 has no place
            // here, which lets a test see the fallback. The new nodes hang themselves under their
            // parent, so the tuple that holds them can be discarded.
            panel.trPosCombo = new Node("Places", panel.Node);
            _ = (
                new Node("2", panel.trPosCombo) { LocalPosition = new(10, 20, 1) },
                new Node("4", panel.trPosCombo) { LocalPosition = new(30, 40, 1) }
            );
        });

    /// <summary>
    /// Attack and dodge buttons both land at the default 300 right of the middle. The drag test
    /// touches that point with a hero who has no dodge, whose dodge button is switched off, so the
    /// finger meets the attack button.
    /// </summary>
    UIBattleSkillBtn Button(Node under, float x = 300)
    {
        var button = UiStage.Make<UIBattleSkillBtn>("Button", under, 100, 100, x);
        button.Node.Add<Image>();
        return button;
    }

    /// <summary>The panel of a hero with two combos. The player has moved the button of the second one.</summary>
    (UIBattleSkill Panel, PlayerObj Hero) PanelWithSettings()
    {
        var panel = Panel();
        // combo1 to combo3 are slots 2 to 4, so this hero fills 2 and 4 and leaves 3 empty.
        var hero = Steered(
            (ePlayerSkillChain.attack, [Skill()]),
            (ePlayerSkillChain.combo1, [Skill()]),
            (ePlayerSkillChain.combo3, [Skill()])
        );
        // Written before OnSelfPlayerSet, so that the values are there when the buttons are laid
        // out. skx4 replaces just the x of slot 4: its place (30, 40, 1) becomes (-9, 40, 1).
        Settings.Set("InputSettings", "alpha=0.5f;scale=0.5f;skx4=-9f");
        panel.cgComboContainer = Part<CanvasGroup>();
        screen.mJs5 = Part<Joystick5>();
        screen.OnSelfPlayerSet();
        return (panel, hero);
    }

    [Fact]
    public void The_hero_has_a_button_for_each_skill_where_the_player_has_put_it()
    {
        var (panel, _) = PanelWithSettings();
        Assert.NotNull(panel.At(2));
        Assert.Null(panel.At(3));
        Assert.NotNull(panel.At(4));
        Assert.False(panel.btnDodgeSkill!.Node.Active);

        Assert.Equal(new(10, 20, 1), panel.At(2)!.Node.LocalPosition);
        Assert.Equal(new(-9, 40, 1), panel.At(4)!.Node.LocalPosition);
        Assert.Equal(new(0.5f), panel.At(4)!.Node.LocalScale);
        Assert.Equal(0.5f, panel.cgComboContainer!.Alpha);
        Assert.Equal(new(5, 6, 7), panel.uilstUsableItem!.Node.LocalPosition);
        // The defaults stay at 1 and 0.85 although 0.5 is stored for both, so a reset does not
        // depend on what the player has saved.
        Assert.Equal("alpha=1;scale=0.85", UIBattle.GetInputSettingsDefault().ToString());
    }

    [Fact]
    public void Only_the_slot_of_a_pressed_button_is_pressed_until_the_button_is_inactive()
    {
        var (panel, _) = PanelWithSettings();
        panel.btnAttack!.bCurPressed = true;
        // 7 is the dodge slot, and 17 is a slot without a button. Such a slot answers with false,
        // no drag and null instead of throwing.
        Assert.Equal([Fist], new[] { 0, Fist, 7, 17 }.Where(panel.IsKeyPressed));
        // The button is switched on again before the check, because a press that was merely hidden
        // would come back here.
        panel.btnAttack.Node.Active = false;
        panel.btnAttack.Node.Active = true;
        Assert.False(panel.IsKeyPressed(Fist));
        Assert.Equal(default, panel.GetDrag(17));
        Assert.Null(panel.At(17));
    }

    [Fact]
    public void The_buttons_change_with_the_hero_who_is_steered()
    {
        var (panel, _) = PanelWithSettings();
        Steered((ePlayerSkillChain.combo2, [Skill(), Skill()]));
        screen.OnSelfPlayerSet();
        Assert.Equal((null, true, null), (panel.At(2), panel.At(3) != null, panel.At(4)));
        // Slot 3 has no child in trPosCombo, so its button has to take position and scale from the
        // row that the list copies, and not from a button of the hero before.
        var template = panel.uilstSkCombo!.mDuplicateFrom!.Node;
        Assert.Equal(template.LocalPosition, panel.At(3)!.Node.LocalPosition);

        // Each button of the third hero has a place of its own.
        Steered(
            (ePlayerSkillChain.combo1, [Skill()]),
            (ePlayerSkillChain.combo2, [Skill()]),
            (ePlayerSkillChain.combo3, [Skill()])
        );
        // This goes from one combo button to three, so a place or scale left over from an earlier
        // hero would show in one of the slots.
        screen.OnSelfPlayerSet();
        Assert.Equal(
            [new(10, 20, 1), template.LocalPosition, new(-9, 40, 1)],
            new[] { 2, 3, 4 }.Select(slot => panel.At(slot)!.Node.LocalPosition)
        );
        Assert.Equal(template.LocalScale, panel.At(3)!.Node.LocalScale);
    }

    [Fact]
    public void The_panel_hears_only_of_skills_of_the_hero_who_is_steered_now()
    {
        var (panel, first) = PanelWithSettings();
        var second = Steered((ePlayerSkillChain.combo2, [Skill(), Skill()]));
        screen.OnSelfPlayerSet();
        UiStage.LuaClass("PanelLua", "OnSkillStart");
        panel.mLuaNode = panel.Node.Add<UILuaNode>();
        panel.mLuaNode.InitScriptObject("PanelLua");
        // Throws away what was recorded while the script was set up, so the empty string below
        // speaks of the first hero's skill alone.
        Told();
        // The first hero still exists and still reports his skills. Silence here means that the
        // panel stopped listening to him when the second hero was set.
        first.mBattleSkills!.NotifySkillStart(first.mBattleSkills.GetChainByIndex(2)!, new());
        Assert.Equal("", Told());
        second.mBattleSkills!.NotifySkillStart(second.mBattleSkills.GetChainByIndex(3)!, new());
        Assert.StartsWith("OnSkillStart", Told());
    }

    [Fact]
    public void A_hero_behind_the_buttons_is_seen_through_them()
    {
        screen.mUISkill = Authored<UIBattleSkill>(panel => panel.Node.Add<CanvasGroup>());
        var hero = Steered();
        screen.OnSelfPlayerSet();
        // Sets the position again before each of 40 steps of 0.025, one second in all, so the hero
        // stays put while the alpha settles at its final value.
        float Alpha(Vector3 at)
        {
            for (int i = 0; i < 40; i++)
            {
                hero.SetPos(at);
                engine.Step(0.025f);
            }
            return screen.mUISkill.Node.Get<CanvasGroup>()!.Alpha;
        }
        // The calls run from left to right, so the second one also shows that the panel becomes
        // opaque again after it was faded.
        Assert.Equal((0.5f, 1), (Alpha(new(6, -3, 0)), Alpha(default)));
    }

    /// <summary>
    /// Whole seconds are rounded up, 1.11 to 2, but 1.05 already reads 1. Below one second the
    /// tenths are rounded to the nearest, 0.84 to 0.8, yet 0.04 shows 0.1 so that a running wait
    /// never reads as nothing. Zero clears the text.
    /// </summary>
    [Theory]
    [InlineData(2.3f, "3")]
    [InlineData(2f, "2")]
    [InlineData(1.11f, "2")]
    [InlineData(1.05f, "1")]
    [InlineData(0.84f, "0.8")]
    [InlineData(0.04f, "0.1")]
    [InlineData(0f, "")]
    public void Seconds_are_rounded_up_until_the_last_one(float left, string text)
    {
        var button = Part<UIBattleSkillBtn>();
        (button.ltxtCD, button.imCD) = (Part<UITextLocalize>(), Part<Image>());
        // Fills the text and image first. Without this the row for zero would pass even if the
        // second call wrote nothing.
        button.ShowCDAndText(5, 5);
        button.ShowCDAndText(left, 4);
        Assert.Equal((text, left / 4), (button.ltxtCD.Text, button.imCD.Amount));
        // A total of zero must give an empty image, where a plain division of 3 by 0 would give
        // infinity.
        button.ShowCDAndText(3, 0);
        Assert.Equal(0, button.imCD.Amount);
    }

    /// <summary>
    /// All rows get the same cooldown of 3 out of 6, but just the cd row may show it, as "3" and
    /// 0.5. With one second elapsed, active has 3 of its 4 seconds left, hence 0.75, and lasting
    /// has 8 - 1 = 7.
    /// </summary>
    [Theory]
    [InlineData(eChainStatus.idle, 0, false, 0, "", 0)]
    [InlineData(eChainStatus.cd, 0, true, 0, "3", 0.5f)]
    [InlineData(eChainStatus.active, 1, false, 0.75f, "", 0)]
    [InlineData(eChainStatus.lasting, 1, false, 0, "7", 0)]
    [InlineData(eChainStatus.inactive, 0, true, 0, "", 0)]
    public void A_button_shows_the_status_of_its_slot(
        eChainStatus status,
        float time,
        bool gray,
        float timeOut,
        string seconds,
        float cooling
    )
    {
        var hero = Steered((ePlayerSkillChain.attack, [Skill(stage: 4, lasting: 8), Skill()]));
        var chain = hero.mBattleSkills!.GetChainByIndex(Fist)!;
        var button = Part<UIBattleSkillBtn>();
        (button.ltxtCD, button.imCD, button.imBtn, button.imTimeOut) = (
            Part<UITextLocalize>(),
            Part<Image>(),
            Part<Image>(),
            Part<Image>()
        );
        button.ltxtMute = Part<UITextLocalize>();
        button.ltxtMute.Text = "as authored";
        button.uilstSkRemain = Rows<UIFramedImage>(pip => pip.lstSprite = ["a/off", "a/on"]);
        button.Init(chain);
        // The fields are written directly, past the chain's own transitions, and after Init, so
        // that UpdateCtrls meets exactly the state of the row.
        chain.mStatus = (int)status;
        chain.fTimeEllaps = time;
        chain.mCurStage = status is eChainStatus.active or eChainStatus.lasting ? 0 : -1;
        chain.fCoolDownRemain = 3;
        chain.fCoolDownTotal = 6;
        button.UpdateCtrls();
        Assert.Equal("", button.ltxtMute.Text);
        Assert.Equal(gray, button.imBtn.Color == UIDef.COLOR_FUNCTION_GRAY);
        Assert.Equal(timeOut, button.imTimeOut.Amount);
        Assert.Equal(seconds, button.ltxtCD.Text);
        Assert.Equal(cooling, button.imCD.Amount);
        // Lit pips count the stages still to come. The skill has two: idle lights both, stage 0
        // under way leaves one, and cd or inactive lights none.
        int lit = Enumerable
            .Range(0, button.uilstSkRemain.ActiveCount)
            .Count(i => button.uilstSkRemain.At(i)!.Node.Get<UIFramedImage>()!.nCurrentSel == 1);
        Assert.Equal(
            status switch
            {
                eChainStatus.cd or eChainStatus.inactive => 0,
                eChainStatus.idle => 2,
                _ => 1,
            },
            lit
        );
    }

    [Fact]
    public void A_cooling_button_says_so_but_not_too_often()
    {
        var tip = Part<UIHUDNotifyText>();
        tip.ltxtMsg = UiStage.Make<UITextLocalize>("Text", tip.Node);
        HUDInfo.Instance.goUIInfo = tip.Node;
        var panel = Panel();
        panel.Init(Steered((ePlayerSkillChain.attack, [Skill()])));
        var button = panel.btnAttack!;
        button.bTipSkillCDInUI = true;
        // Clears the old notice, lets time pass and presses once. ForceUnpress is needed so that
        // the next call is a new press and not the same one going on.
        string TipAfter(float seconds)
        {
            tip.ltxtMsg.Text = "";
            Seconds(seconds);
            button.OnPointerDown(new());
            button.ForceUnpress();
            return tip.ltxtMsg.Text;
        }

        Seconds(3);
        // The cooldown of 10 outlasts the 5 seconds that the four presses take together, so
        // silence never means that the skill is ready.
        button.mSkillChain!.SyncFromRemote(new() { St = (int)eChainStatus.cd, Cd = 10 });
        // The presses come 0.5, 1.5, 2.5 and 5 seconds into the cooldown. The first is too soon
        // after its start, and the third comes just one second after the last notice.
        Assert.Equal(["", "冷却中", "", "冷却中"], [TipAfter(0.5f), TipAfter(1), TipAfter(1), TipAfter(2.5f)]);
    }

    [Fact]
    public void A_drag_aims_once_it_has_left_its_first_point()
    {
        var hero = Steered((ePlayerSkillChain.attack, [Skill(drag: 1)]));
        var panel = Panel();
        var button = panel.btnAttack!;
        (button.goDrag, button.goPressStart, button.imDrag) = (
            new Node("Knob", button.Node),
            new Node("Start", button.Node),
            UiStage.Make<Image>("Arrow", button.Node, 20, 20)
        );
        button.goDrag.Active = button.goPressStart.Active = false;
        screen.OnSelfPlayerSet();
        // Makes stage 0 the current one, whose skill carries the drag setting.
        hero.mBattleSkills!.GetChainByIndex(Fist)!.mCurStage = 0;
        // The centre of the attack button in screen coordinates: Button placed it 300 right of the
        // middle.
        float x = Draw.Width / 2f + 300,
            y = 540;

        Touch((1, x, y));
        Assert.Equal(
            (true, true, true),
            (panel.IsKeyPressed(Fist), button.goPressStart.Active, button.imDrag.Node.Active)
        );
        Touch((1, x + 40, y));
        Assert.Equal(default, panel.GetDrag(Fist));
        Touch((1, x + 400, y));
        // GetDrag reports the whole way of the finger, 400, while the knob stops at its limit.
        Assert.Equal(400, MathF.Round(panel.GetDrag(Fist).X));
        Assert.Equal(350, MathF.Round(button.goDrag.LocalPosition.X)); // fDragMaxRange
        Assert.Equal(300 + 20, MathF.Round(button.imDrag.Rect.Rect.Height)); // the longest arrow, and its own width
        // Aiming depends on where the finger is now: back at 45 the drag is zero again, although
        // vDragDelta still holds the true distance.
        Touch((1, x + 45, y));
        Assert.Equal((default, 45), (panel.GetDrag(Fist), MathF.Round(button.vDragDelta.X)));
        Touch();
        Assert.Equal((false, false), (panel.IsKeyPressed(Fist), button.goDrag.Active));

        button.bCanPress = false;
        Touch((1, x, y));
        Assert.False(panel.IsKeyPressed(Fist));
    }

    [Fact]
    public void The_joystick_follows_one_finger_and_a_second_one_can_only_tap()
    {
        // The pad reaches 400 to each side of its centre, so the finger that later moves 600 away
        // has left it and must still steer.
        var pad = screen.mJs5 = Part<Joystick5>(800, 800, -500);
        pad.Node.Add<Image>();
        pad.imBG = UiStage.Make<Image>("Base", pad.Node);
        pad.imRotatorHand = UiStage.Make<Image>("Knob", pad.imBG.Node);
        float x = Draw.Width / 2f - 500,
            y = 540;
        Touch((1, x, y));
        Touch((1, x + 4, y));
        Assert.Equal((true, default, 999), (pad.bIsDirPressed, pad.vCurDrag, (int)pad.fLastTapEllaps));
        Touch((1, x + 600, y));
        // Finger 1 has to be listed again or it would be lifted. Finger 2 leaves the direction
        // alone but is counted as a tap as soon as it lands.
        Touch((1, x + 600, y), (2, x, y));
        Assert.Equal(new(1, 0), pad.vCurDrag);
        Assert.Equal(500, pad.imRotatorHand.Node.LocalPosition.X); // fMaxDragImageLen
        Assert.Equal(600, (int)pad.vCurDragUnNormalized.X);
        Assert.InRange(pad.fLastTapEllaps, 0, 0.1f);
        // With the vertical axis off, a move of (-30, 300) counts as -30 alone and becomes (-1,
        // 0). Otherwise it would point almost straight up.
        pad.SetEnableAxis(true, false);
        Touch((1, x - 30, y + 300));
        Assert.Equal(new(-1, 0), pad.vCurDrag);
        // Finger 1 is still down here, so it is the switching off that ends the press, clears the
        // direction and forgets the last tap.
        pad.Node.Active = false;
        pad.Node.Active = true;
        Assert.Equal((false, default, 999), (pad.bIsDirPressed, pad.vCurDrag, (int)pad.fLastTapEllaps));
        Touch();

        Touch((1, x, y));
        Touch();
        Assert.InRange(pad.fLastTapEllaps, 0, 0.1f);
        Seconds(1);
        // Held for 15 frames, the same touch is no tap. The time since the real tap therefore runs
        // on past the second waited above.
        for (int i = 0; i < 15; i++)
            Touch((1, x, y));
        Touch();
        Assert.True(pad.fLastTapEllaps > 1);
    }

    [Fact]
    public void Keys_press_the_buttons_and_pull_the_joystick_in_their_own_frame()
    {
        var hero = Steered((ePlayerSkillChain.attack, [Skill()]), (ePlayerSkillChain.dodge2, [Skill()]));
        Panel();
        var pad = screen.mJs5 = Part<Joystick5>(800, 800, -500);
        screen.OnSelfPlayerSet();
        var input = new PlayerInput_Self(hero);
        hero.mInput = input;
        Frames(1);
        Hold(Key.J, Key.D);
        Assert.Equal((true, false), (input.AttackKeyDown(Fist), input.AttackKeyDown(7)));
        Assert.Equal(new(1, 0), pad.vCurDrag);
        Assert.True(input.mfDirX > 0.9f);
        Hold(Key.Space, Key.W, Key.A);
        Assert.Equal((false, true), (input.AttackKeyDown(Fist), input.AttackKeyDown(7)));
        // Two keys give a direction of length 1, about 0.707 on each axis, and not (-1, 1).
        Assert.True(pad.vCurDrag is { X: < -0.7f, Y: > 0.7f }, $"{pad.vCurDrag}");
        Hold();
        Assert.False(input.AttackKeyDown(7));
        Assert.False(pad.bIsDirPressed);
        Assert.Equal(default, pad.vCurDrag);
        Assert.Equal(999, (int)pad.fLastTapEllaps); // a key is no tap

        // The key that ends a story is still down when the buttons come back.
        Hide(Key.J);
        // J went down while the panel was hidden, so it does not count until it has been released
        // and pressed again.
        Assert.False(input.AttackKeyDown(Fist));
        Hold();
        Hold(Key.J, Key.Space);
        Assert.True(input.AttackKeyDown(Fist));

        // Whoever holds the keys from before the story goes on to attack, but does not dodge again.
        Hide(Key.J, Key.Space);
        Assert.Equal((true, false), (input.AttackKeyDown(Fist), input.AttackKeyDown(7)));

        // The same keys are held in a frame with the panel off and in one with it on, so a key
        // that was down before the call is not released in between.
        void Hide(params Key[] keys)
        {
            screen.mUISkill!.Node.Active = false;
            Hold(keys);
            screen.mUISkill.Node.Active = true;
            Hold(keys);
        }
    }

    [Fact]
    public void A_dodge_that_is_pressed_a_little_too_early_counts_until_another_button_is_pressed()
    {
        var hero = Steered((ePlayerSkillChain.attack, [Skill()]), (ePlayerSkillChain.dodge2, [Skill()]));
        Panel().btnDodgeSkill!.fKeepPress = 0.25f;
        screen.OnSelfPlayerSet();
        var input = new PlayerInput_Self(hero);
        hero.mInput = input;
        // Space is down for one frame and let go as the next keys go down. All keys are up when
        // the slot is asked, so a true answer can come just from the remembered press.
        bool CountsAfter(float seconds, params Key[] next)
        {
            Hold(Key.Space);
            Hold(next);
            Seconds(seconds);
            Hold();
            return input.AttackKeyDown(7);
        }

        // With fKeepPress at 0.25 the press survives 0.1 seconds but not 0.3. In the third case
        // the time would suffice, but J has cancelled it.
        Assert.Equal([true, false, false], [CountsAfter(0.1f), CountsAfter(0.3f), CountsAfter(0.1f, Key.J)]);
    }

    /// <summary>
    /// These keys call script functions instead of filling a skill slot, and K and Q share one.
    /// </summary>
    [Theory]
    [InlineData(Key.L, "OnBtnAssist")]
    [InlineData(Key.K, "OnBtnSwitchHero")]
    [InlineData(Key.Q, "OnBtnSwitchHero")]
    public void Keys_press_the_buttons_of_the_scripts(Key key, string told)
    {
        Hold(key);
        Assert.Equal(told, UiStage.Told());
    }
}
