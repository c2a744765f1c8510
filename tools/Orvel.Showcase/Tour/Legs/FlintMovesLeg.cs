/*
 * Plays the hero's moves in a practice room, scene after scene, and checks each result in the
 * battle's own state: positions, life, acts, states and cooldowns. Play yields the scenes in a
 * fixed order, and they share one hero, so fire, cooldowns and burning rings carry over; Variant
 * and KickWithPoker therefore wait for what earlier scenes left behind. A key pressed with
 * Hand.Hold stays down over later steps until Release or ReleaseAll, so a scene that uses it has
 * to let go before it ends.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Flint dodges in all three ways, stuns, lifts and throws, is stunned himself, burns those around him, holds his
/// barrage, and kicks with a poker in his hand. While he carries somebody, he can use neither skills nor items.
/// </summary>
sealed class FlintMovesLeg : MovesLeg
{
    const int Finger = 1;
    const int BarrageAct = 232;
    const int FinisherAct = 231;
    const int UltimateAct = 250;
    const int Glaze = 3;
    const int PokerActs = 104;

    /// <summary>The skill that ends the barrage.</summary>
    const int Finisher = 105042;

    /// <summary>The hit property of a blow that makes dizzy.</summary>
    const int DizzyingBlow = 2502;

    /// <summary>The hit property of a blow that sends its victim flying.</summary>
    const int ThrowingBlow = 1004;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterPractice();
        yield return GetUp();
        yield return Dodge("key", Hold(Key.Space));
        yield return Dodge("button", Tap("UIBattle/Dodge"));
        yield return Dodge("flick", Flick());
        yield return HastyDodge();
        yield return GrabAndThrow();
        yield return LiftWhomHeMeans();
        yield return AgainstTheWall();
        yield return Dizziness();
        yield return Talent();
        yield return Aura();
        yield return Barrage();
        yield return Variant();
        yield return FullHands();
        yield return KickWithPoker();
    }

    IEnumerable<object> Dodge(string how, IEnumerable<object> input)
    {
        yield return LineUp();
        // Place and life are noted before the input runs, so that the later checks measure only
        // this dodge.
        Vector3 from = Hero.GetPos();
        float life = Hero.GetHP();
        yield return input;
        yield return Acts(DodgeAct);
        StrikeHero();
        // The act is checked along with the life: unhurt alone would not show that the dodge went
        // on through the blow.
        Check(Hero.GetHP() == life && Hero.GetAction() == DodgeAct, $"a blow misses the hero who dodges by {how}");
        if (how == "key")
            yield return Picture("dodge");
        yield return Soon("the dodge is over", () => Stands(Hero));
        // The distance is measured once he stands, and only to the right: from X = 0 he must end
        // beyond 2.
        Check(Hero.GetPos().X - from.X > 2, $"the dodge by {how} has carried the hero on");

        // This is the counter-test: without it, the miss above would also pass if the blow could
        // never hurt him.
        StrikeHero();
        Check(Hero.GetHP() < life, "the same blow hurts afterwards");
    }

    /// <summary>
    /// Moves a finger from the middle of the on-screen stick to the right, to offsets 0, 70, 140
    /// and 210, and then lifts it. As an iterator it does nothing until Dodge yields it, so the
    /// finger goes down only after the hero has been lined up.
    /// </summary>
    IEnumerable<object> Flick()
    {
        Vector2 thumb = TourHand.Middle(Battle.UI!.mJs5!.imBG!.Node)!.Value;
        for (int step = 0; step < 4; step++)
        {
            Hand.Touch(Finger, thumb + new Vector2(step * 70, 0));
            int frame = Clock.Frame;
            // One frame must pass per position, or the four touches would fall into a single frame
            // and leave no movement to see. The frame number is noted anew in each round.
            yield return Soon("a frame passes", () => Clock.Frame > frame);
        }
        Hand.Lift(Finger);
    }

    /// <summary>The button may be pressed a moment too early, and the direction a moment too late.</summary>
    IEnumerable<object> HastyDodge()
    {
        yield return LineUp();
        StrikeHero();
        // The key goes down right after one blow and a second blow follows, and still the dodge
        // has to come.
        yield return Hold(Key.Space);
        StrikeHero(); // a second enemy
        yield return Acts(DodgeAct);

        yield return LineUp();
        float from = Hero.GetPos().X;
        // Space stays down while the direction follows 0.03 seconds later. The dodge must then go
        // left, so from X = 0 he has to end below -2.
        Hand.Hold(Key.Space);
        yield return Pause(0.03f);
        yield return Hold(Key.A);
        Hand.Release(Key.Space);
        yield return Soon("the second dodge is over", () => Stands(Hero));
        Check(Hero.GetPos().X < from - 2, "it has gone to where the player wanted");
    }

    IEnumerable<object> GrabAndThrow()
    {
        // The first dummy is near enough to be kicked and lifted; the other two stand farther
        // along the same line, where the thrown one can hit them.
        yield return LineUp(new(1.8f, 0), new(6, 0), new(7, 0.4f));
        PlayerObj victim = Dummies[0];
        PlayerObj bystander = Dummies[1];
        yield return Hold(Key.H);
        yield return Soon("the kick stuns", () => Has(victim, Stun) && Stands(Hero));
        Check(
            victim.mUstateMgr!.mUstateAttr.sHeadText == DirectTranslationMgr.Find("眩晕"),
            "the stun stands over the head"
        );
        yield return Picture("stun");

        yield return Hold(Key.J);
        yield return Soon("the dummy is lifted", () => Hero.mGrab!.plGrabbing == victim);
        yield return Hold(Key.D, 0.3f);
        // U belongs to the second skill chain. Its cooldown is read 0.3 seconds later and must
        // still be 0, which shows that the press started nothing.
        yield return Hold(Key.U);
        yield return Pause(0.3f);
        Check(victim.GetPos().Y - Hero.GetPos().Y > 1.4f && Away(victim) < 2, "it is carried along overhead");
        Check(Hero.mBattleSkills!.ChainCD((int)ePlayerSkillChain.combo2) == 0, "full hands waste no skill");
        UIBattleSkill buttons = Battle.UI!.mUISkill!;
        Check(
            buttons.btnDodgeSkill!.cangRoot!.Alpha < 1 && buttons.btnAttack!.cangRoot!.Alpha == 1,
            "of his buttons, only the throw's is bright"
        );
        yield return Picture("carry");

        // Both lives are read just before the throw, so that the harm done by the earlier kick
        // does not count.
        float life = victim.GetHP();
        float other = bystander.GetHP();
        yield return Hold(Key.J);
        yield return Soon("the thrown one hits another", () => bystander.GetHP() < other);
        yield return Picture("throw");
        yield return Pause(0.6f);
        Check(victim.GetHP() < life && Away(victim) > 3, "the throw hurts, and goes far");
        Check(Hero.cls == Hero.mOwner.RoleCls, "the hero has his own acts again");
    }

    IEnumerable<object> LiftWhomHeMeans()
    {
        // The same three dummies are lined up for each case. With no direction held he takes
        // number 1, which at (0.1, 1) is about 1.0 away, while the outer two are 1.4 away; with A
        // he takes the left one, with D the right one.
        foreach (var (held, whom) in new (Key?, int)[] { (null, 1), (Key.A, 0), (Key.D, 2) })
        {
            yield return LineUp(new(-1.4f, 0), new(0.1f, 1), new(1.4f, 0));
            // With the three stunned alike, only their places and the held direction decide whom
            // he lifts.
            foreach (PlayerObj dummy in Dummies)
                dummy.mUstateMgr!.AddUstate(Stun, 3, 1, 1, null, null);
            if (held is { } key)
                Hand.Hold(key);
            yield return Hold(Key.J);
            // The direction is held until the lift has been asked for, and let go before the wait,
            // so that it does not go on steering him.
            Hand.ReleaseAll();
            yield return Soon($"with {held} he lifts dummy {whom}", () => Hero.mGrab!.plGrabbing == Dummies[whom]);
            // His hands must be empty again before the next round lines everybody up.
            yield return Hold(Key.J);
            yield return Soon("he has thrown it", () => Hero.mGrab!.plGrabbing == null);
        }
    }

    IEnumerable<object> AgainstTheWall()
    {
        yield return LineUp();
        PlayerObj victim = Dummies[0];
        Rect stage = Battle.Cur!.GetFocusedSection()!.GetRect();
        // The victim is set 2.5 before the right edge of the section: for a stage from -10 with a
        // width of 20, that is X = 7.5. The hero's height and depth are kept.
        victim.SetPos(Hero.GetPos() with { X = stage.X + stage.Width - 2.5f });
        Battle.Cur.PlayerForceBehit(victim, ThrowingBlow, null, Hero, 1);
        EfObj? dust = null;
        yield return Soon(
            "dust rises as the body meets the wall",
            () => (dust = Battle.Cur.mHitEffMgr!.lstActiveHitEff.Find(effect => effect.Node.Name == "hit/dust")) != null
        );
        Check(Vector3.Distance(dust!.Node.Position, victim.GetPos()) < 1, "the dust is where the body is");
    }

    IEnumerable<object> Dizziness()
    {
        yield return LineUp();
        StrikeHero(DizzyingBlow);
        // Counted from the first blow, the second falls at 1 second and the checks at about 2 and
        // 2.6. A stun of 1.5 seconds that was not renewed would be over by the first check; a
        // renewed one lasts until 2.5, just before the second.
        yield return Pause(1);
        StrikeHero(DizzyingBlow);
        yield return Pause(1);
        Check(Has(Hero, Stun), "a second blow makes the hero dizzy anew");
        yield return Picture("dizzy");
        yield return Pause(0.6f);
        Check(!Has(Hero, Stun), "he has himself in hand again 1.5 seconds after it");
        yield return Hold(Key.J);
        yield return Acts(200);
    }

    IEnumerable<object> Talent()
    {
        yield return LineUp(new Vector2(1.4f, 0));
        Hand.Hold(Key.J);
        yield return Soon("the third punch sets the dummy alight", () => Has(Dummies[0], Burn));
        Hand.Release(Key.J);
        // No step lies between the wait and this check, so the act is still the one during which
        // the fire appeared.
        Check(Hero.GetAction() == 202, "it was the third");
    }

    IEnumerable<object> Aura()
    {
        yield return LineUp(new Vector2(7, 0));
        Hand.Hold(Key.J);
        yield return Hold(Key.U, 0.1f);
        yield return Soon(
            "fire rings the hero: a held attack key does not cut a skill short",
            () => Has(Hero, RingOfFire)
        );
        // The attack key must be up before he walks to the dummy, since his punches can set it
        // alight too and the fire would prove nothing about the ring.
        Hand.Release(Key.J);
        yield return Soon("he has landed", () => Stands(Hero));
        Check(!Has(Dummies[0], Burn), "the far dummy is spared");
        Hand.Hold(Key.D);
        yield return Soon("he is close", () => Away(Dummies[0]) < 1.8f);
        Hand.Release(Key.D);
        yield return Soon("the ring sets it alight", () => Has(Dummies[0], Burn));
        yield return Pause(0.3f);
        yield return Picture("aura");
    }

    IEnumerable<object> Variant()
    {
        Gain(SkillVariant);
        yield return LineUp();
        // A ring left from Aura would satisfy the wait below at once, with the values it had
        // before the gain.
        yield return Until("the old ring is out", () => !Has(Hero, RingOfFire));
        yield return Hold(Key.U);
        yield return Soon("fire rings the hero again", () => Has(Hero, RingOfFire));
        Check(
            Hero.mUstateMgr!.Find(RingOfFire)!.mStartParam is { fDuration: 7, fStrengthInit: 2 },
            "with the gain, the ring burns longer and hotter"
        );
    }

    IEnumerable<object> KickWithPoker()
    {
        // The same chain was used for the kick in GrabAndThrow and may still be cooling down.
        yield return Until("the kick is ready", () => Hero.mBattleSkills!.CanUseChain((int)ePlayerSkillChain.combo1));
        yield return LineUp(new Vector2(1.6f, 0));
        Hero.PickWeapon(Battle.Cur!.SpawnWeaponObj("poker", PokerActs)!);
        yield return Hold(Key.H);
        // The stun tells the kick from the poker: it is the effect that the bare kick had in
        // GrabAndThrow.
        yield return Soon("he throws the poker, and his kick still reaches the dummy", () => Has(Dummies[0], Stun));
    }

    /// <summary>
    /// Runs the barrage four times with different holds and compares the hits, then dodges out of a
    /// fifth. The length of hits doubles as the number of the round, from 0 to 3, and picks the
    /// round with the picture and the one with the late direction.
    /// </summary>
    IEnumerable<object> Barrage()
    {
        const int slot = (int)ePlayerSkillChain.combo3;
        PlayerCombo combo = Hero.mBattleUser!.mPlayerCombo!;
        var hits = new List<int>();

        // A tap, a hold that is let go, one that runs out, and another tap, with a direction that comes too late.
        foreach (float seconds in (float[])[0.05f, 1.2f, 5, 0.05f])
        {
            yield return LineUp(new Vector2(1.5f, 0));
            yield return Until("the barrage is ready", () => Hero.mBattleSkills!.CanUseChain(slot));
            combo.Reset();
            // The end is fixed before the key goes down, so neither the wait for the act nor the
            // 0.6 seconds for the picture lengthens the 1.2 second hold. With 5 seconds the
            // barrage runs out first, and the last blow ends the wait.
            int end = FrameIn(seconds);
            Hand.Hold(Key.I);
            yield return Acts(BarrageAct);
            if (hits.Count == 1)
            {
                yield return Pause(0.6f);
                yield return Picture("barrage");
            }
            yield return Soon("it is time to let go", () => Clock.Frame >= end || Hero.GetAction() == FinisherAct);
            Hand.Release(Key.I);
            if (hits.Count == 3)
                Hand.Hold(Key.A);
            yield return Acts(FinisherAct);
            Check(Hero.mBattleSkills!.GetLastSkill()!.idx == Finisher, "the last blow has its own strength");
            // The combo is read only after the last blow is over, so that its hits are counted
            // too.
            yield return Soon("it has been struck", () => Hero.GetAction() != FinisherAct);
            Hand.ReleaseAll();
            hits.Add(combo.GetCombo());
        }
        Check(
            hits[0] < hits[1] && hits[1] < hits[2] && hits[3] == hits[0],
            $"longer holds hit more often: {string.Join(' ', hits)}"
        );

        yield return LineUp();
        yield return Until("the barrage is ready once more", () => Hero.mBattleSkills!.CanUseChain(slot));
        Hand.Hold(Key.I);
        yield return Acts(BarrageAct);
        yield return Hold(Key.Space);
        yield return Acts(DodgeAct);
        // Letting go of the key normally brings the last blow. Here it happens during the dodge,
        // and 0.1 seconds later the dodge must still be running.
        Hand.Release(Key.I);
        yield return Pause(0.1f);
        Check(Hero.GetAction() == DodgeAct, "who dodges out of the barrage strikes no last blow");
    }

    /// <summary>
    /// However the hero comes to let go of somebody, no key that is held down meanwhile is answered too early or too
    /// late.
    /// </summary>
    IEnumerable<object> FullHands()
    {
        const float fistsLength = 2.4f;
        PlayerBattleUsableItemMgr items = Battle.BattleUsableItemMgr!;
        foreach (string end in (string[])["slips down", "is struck", "is gone"])
        {
            yield return LineUp(new Vector2(fistsLength, 0));
            PlayerObj victim = Dummies[0];
            victim.mUstateMgr!.AddUstate(Stun, 3, 1, 1, null, null);
            // The fire is filled up in each round, because the ultimate at the end of the round
            // before has used it.
            Hero.SetSP(FullFire, 0);
            yield return Hold(Key.J);
            yield return Soon("the dummy is lifted", () => Hero.mGrab!.plGrabbing == victim);
            items.RemoveAll(); // so that the next one is on the first key
            items.AddItemByIdx(Glaze, 1);
            Hand.Hold(Key.O);
            Hand.Hold(Key.D1);
            yield return Pause(1);
            // Nothing is done for "slips down": the step below just waits until the hero lets go
            // by himself.
            if (end == "is struck")
                Battle.Cur!.PlayerForceBehit(victim, ThrowingBlow, null, Dummies[1], 1);
            else if (end == "is gone")
                Battle.Cur!.InstantKillQuiet(victim);
            bool isSpent = false;
            yield return new Step(
                $"the dummy {end}",
                () =>
                {
                    bool carries = Hero.mGrab!.IsGrabing();
                    // Fire and item are looked at only while he carries, since both may rightly be
                    // used once his hands are free. The flag keeps a loss that was seen in an
                    // earlier look.
                    isSpent |= carries && (Hero.GetSP(0) < FullFire || items.GetItemNum(Glaze) == 0);
                    return !carries;
                },
                10,
                Quick: true
            );
            Check(!isSpent, "full hands waste neither fire nor items");
            yield return Pause(0.1f);
            Hand.ReleaseAll();
            Check(Hero.GetAction() == UltimateAct, $"the ultimate comes as soon as the dummy {end}");
        }
    }
}
