/*
 * Checks that a busy fight screen allocates no memory once it is running. The test builds a hero
 * with skills, buttons, both life bars, damage numbers and the clock of the goal panel, then
 * starts a ustate and two cooldowns. After 2 seconds to settle, Steady.Bytes measures a loop of
 * hits and frames. Whatever the test itself needs must be made before that call, because an
 * allocation inside the loop counts against the screen.
 */
using Vorn.Tests;
using static Orvel.PlayerSkillChain;

namespace Orvel.Tests;

/// <summary>How much memory the screen allocates in the middle of a fight.</summary>
public sealed class SteadyHudTests : HudStage
{
    [Fact]
    public void Hits_cooldowns_and_ustates_on_the_screen_allocate_nothing()
    {
        SkillDetailConf[] skills =
        [
            new()
            {
                stage_timeout = 9,
                lasting_duration = 9,
                requiresp = new() { value = 20 },
            },
            new(),
        ];
        ePlayerSkillChain[] slots =
        [
            ePlayerSkillChain.attack,
            ePlayerSkillChain.combo1,
            ePlayerSkillChain.combo2,
            ePlayerSkillChain.combo3,
            ePlayerSkillChain.dodge2,
        ];
        var hero = Steered([.. slots.Select(slot => (slot, skills))]);
        screen.mUISkill = Authored<UIBattleSkill>(panel =>
        {
            (panel.btnAttack, panel.btnDodgeSkill) = (Button(panel.Node), Button(panel.Node));
            panel.uilstSkCombo = Rows<UIBattleSkillBtn>(Fill, panel.Node);
        });
        screen.mJs5 = Part<Joystick5>();
        screen.SelfHP = Authored<UISelfPlayerHP>(bar =>
            (bar.imHP, bar.ltxtHP, bar.m_HPDec, bar.mUstate) = (
                UiStage.Make<Image>("Life", bar.Node),
                Part<UITextLocalize>(),
                Lost<UIHPDecRectListPlayerMajor>(),
                Authored<UIPlayerUstate>(row => row.lstUstate = Rows<UIPlayerUstateItem>(null, row.Node))
            )
        );
        screen.TargetHP = Authored<UITargetPlayerHP>(bar =>
            (bar.plAll, bar.imHP, bar.ltxtHP, bar.decHP) = (
                new Node("All", bar.Node),
                UiStage.Make<Image>("Life", bar.Node),
                Part<UITextLocalize>(),
                Lost<UIHPDecRectList>()
            )
        );
        // m_nMaxCount keeps its default here, and the last check relies on it.
        var numbers = Authored<BattleNumDisplay>(display =>
        {
            display.m_resNumber = UiStage.Make<GUINumberSpringEffector>("Number", display.Node).Node;
            display.m_resNumber.Get<GUINumberSpringEffector>()!.m_num = UiStage.Make<UINumberTexture>(
                "Text",
                display.m_resNumber
            );
            display.bEnablePushUp = true;
        });
        screen.mUIDamNum = Authored<UIDamageNumRoot>(root => root.DamageNumDisplay_NormalHit = numbers);
        // Not hung on the screen, because the panel writes its time by itself while the engine
        // runs.
        Part<UIBattleGoal>().ltxtTime = Part<UITextLocalize>();

        screen.OnSelfPlayerSet();
        // 500 seconds, like the cooldowns below, outlast the test, so the icons and countdowns are
        // still being updated during the measurement.
        hero.mUstateMgr!.AddUstateByUstateConf(
            new()
            {
                fDuration = 500,
                fStrengthInit = 1,
                nOverlap = 2,
            },
            new()
            {
                nIdx = 3,
                DisplayConf = new() { sIcon = "fire" },
            }
        );
        foreach (int slot in (int[])[2, 3])
        {
            var chain = hero.mBattleSkills!.GetChainByIndex(slot)!;
            chain.SetChainCoolDown(500);
            chain.SetStatus((int)eChainStatus.cd);
        }
        // Made once and shown again and again, since a new hit in the loop would be counted as
        // well.
        var hit = new PlayerHitResult
        {
            plAttacker = hero,
            plTarget = Enemy(11, 100000),
            fDamage = 7,
        };
        Seconds(2);
        long bytes = Steady.Bytes(() =>
        {
            for (int i = 0; i < 10; i++)
            {
                screen.ShowHitResult(hit);
                screen.TargetHP.decHP!.PushHPDecRect(0.2f, 0.4f);
                screen.SelfHP.m_HPDec!.PushHPDecRect(0.2f, 0.4f);
                engine.Step(0.02f);
            }
        });
        Assert.Equal(0, bytes);
        // A run of the loop adds 10 numbers, so 25 takes at least three runs. It shows that the
        // display was full by the end and old numbers had to make room for new ones.
        Assert.Equal(25, numbers.lstSpringNumbers.Count); // m_nMaxCount

        // 2 by 2 pixels of 4 bytes make the 16 bytes of the texture.
        T Lost<T>()
            where T : UIHPDecRectList, new() =>
            Authored<T>(lost => lost.Sprite = new Sprite("white", new Texture(2, 2, new byte[16]), new(0, 0, 2, 2)));
        UIBattleSkillBtn Button(Node under)
        {
            var button = UiStage.Make<UIBattleSkillBtn>("Button", under);
            Fill(button);
            return button;
        }
        // Used for the single buttons and as the callback of Rows, so that buttons in the list
        // have the same texts and images to update.
        void Fill(UIBattleSkillBtn button) =>
            (button.ltxtCD, button.imCD, button.ltxtMute, button.imTimeOut, button.uilstSkRemain) = (
                UiStage.Make<UITextLocalize>("Seconds", button.Node),
                UiStage.Make<Image>("CD", button.Node),
                UiStage.Make<UITextLocalize>("Mute", button.Node),
                UiStage.Make<Image>("Out", button.Node),
                Rows<UIFramedImage>(null, button.Node)
            );
    }
}
