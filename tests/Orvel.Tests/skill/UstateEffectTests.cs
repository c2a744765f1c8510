/*
 * Checks what a ustate shows and plays on a hero: effects, a material on the model and sounds. The
 * constructor loads the ustate texts and two effect templates and creates the hero. The tests add
 * and remove ustates through the hero's mUstateMgr, run its Update and mostly an engine step after
 * it, and then look at the effects in mActEffectMgr.lstEffObj. An effect that has ended can stay
 * in that list with an inactive node, so tests judge by Node.Active and not by the length of the
 * list.
 */
namespace Orvel.Tests;

/// <summary>Effects and sounds of ustates on a hero, which end with their own ustate alone.</summary>
public sealed class UstateEffectTests : EffectStage
{
    /// <summary>
    /// The number 1203 begins with the text "12", so an end that matched effect tags by prefix
    /// would take the effects of both. Ustate 13 adds itself again when it ends, and ustate 11 has
    /// a sound without an effect.
    /// </summary>
    const string States = """
        <Ustates>
          <Ustate id="12"><Effect Effect="glow" bind="Chest" casterbind="Chest" fitrole="1"/><MEffect Effect="look"/><Audio event="burn"/></Ustate>
          <Ustate id="1203"><Effect Effect="glow" rotatetoplayerface="1"/><Effect Effect="glow" hidefromother="1"/><Audio event="burn"/></Ustate>
          <Ustate id="13"><Effect Effect="glow"/><Logic type="UAddAtEnd"><Params Ustate="13" Dur="9"/></Logic></Ustate>
          <Ustate id="14"><Effect Effect="puff" fitrole="1"/></Ustate>
          <Ustate id="11"><Audio event="burn"/></Ustate>
        </Ustates>
        """;

    readonly PlayerObj hero;

    public UstateEffectTests()
        : base(("Ustate", States))
    {
        // A life span of 999 keeps these effects from running out during a test, so their end can
        // be put down to the ustate.
        Templates(
            ("glow", Effect("EfObj", """, "fLifeSpan": 999 """)),
            ("look", Effect("EfPlayerModelMtrlEff", """, "mType": "color", "fLifeSpan": 999 """))
        );
        hero = Hero();
    }

    [Fact]
    public void The_effects_of_a_ustate_follow_their_tag_point_and_end_with_it()
    {
        // The list is fetched before anything is added and read afterwards, so shown has to be the
        // live list and not a copy.
        var (states, shown) = (hero.mUstateMgr!, hero.mActEffectMgr!.lstEffObj);
        var caster = Hero(2, new(0, 0, 4));
        states.AddUstate(12, 99, 1, 1, caster, null);
        states.AddUstate(1203, 99, 1, 1, null, null);
        // Ustate 12 gives the glow and the material effect. Of the two effects of 1203 just one
        // appears: the one with hidefromother is left out for this hero.
        Assert.Equal(["12", "12", "1203"], shown.Select(effect => effect.sEffTag));
        Assert.All(shown, effect => Assert.Equal(eTimeUpdateMode.component, effect.mUpdateMode));

        var (bound, turning) = (shown[0], shown[2]);
        // With the hero at (3, 0, 0) and the caster at (0, 0, 4) the distance is 5, which the glow
        // between them must take as its length in Z. The face of 90 degrees is for the effect that
        // turns with the hero.
        hero.SetPos(new(3, 0, 0));
        hero.SetFace(90);
        states.Update(Frame);
        engine.Step(Frame);
        Assert.Equal(hero.mModel!.GetTagPointByName("Chest")!.Node.Position, bound.Node.Position);
        Assert.Equal((5f, 90f), (MathF.Round(bound.Node.LocalScale.Z, 2), MathF.Round(turning.Node.Euler.Y)));

        states.Remove(12);
        Assert.Equal([false, false, true], shown.Select(effect => effect.Node.Active));
        Assert.Empty(log.Errors);
    }

    [Theory]
    [InlineData("EfObj")]
    [InlineData("EfAct")]
    public void The_effect_of_a_ustate_runs_whatever_its_class(string type)
    {
        // The child rises by 1 in one second. Its height after ten steps thus equals the time that
        // passed, and an effect updated twice in a step would be twice as high.
        const string Cloud = """{ "name": "cloud", "components": [ { "type": "EfAnim", "cvY": [[0, 0], [1, 1]] } ] }""";
        Templates(("puff", Effect(type, """, "fLifeSpan": 0.5 """, Cloud)));
        // The second round shows that the effect starts afresh when the ustate comes again, with
        // its animation back at zero and a single entry in the list.
        for (int use = 0; use < 2; use++)
        {
            hero.mUstateMgr!.AddUstate(14, 99, 1, 1, null, null);
            Steps(10);
            var puff = Assert.Single(hero.mActEffectMgr!.lstEffObj);
            Assert.Equal(10 * Frame, puff.Node.Find("cloud")!.LocalPosition.Y, 3);
            Assert.Equal(1.8f / ClientSettings.fUstateEffectRoleScaleRef, puff.Node.LocalScale.X, 3); // the hero's height
            // By now the 0.5 s of the effect's life are over while the ustate is still there, so
            // it is the life span that switches the node off and not the removal below.
            Steps(30);
            Assert.False(puff.Node.Active);
            hero.mUstateMgr.Remove(14);
        }
    }

    [Fact]
    public void The_beam_of_a_ustate_is_seen_only_while_its_caster_is_there()
    {
        PlayerObj first = Hero(2, new(0, 0, 4)),
            second = Hero(3, new(0, 0, 6));
        // Seen means active, not hidden, and as long as the distance to the given caster. The
        // length tells a beam to the right caster from one that is still stretched to another.
        bool SeenFrom(PlayerObj caster)
        {
            hero.mUstateMgr!.Update(Frame);
            engine.Step(Frame);
            var beam = hero.mActEffectMgr!.lstEffObj[0].Node;
            float length = Vector3.Distance(caster.GetPos(), hero.GetPos());
            return beam is { Active: true, Hidden: false } && MathF.Abs(beam.LocalScale.Z - length) < 0.1f;
        }
        hero.mUstateMgr!.AddUstate(12, 99, 1, 1, first, null);
        Assert.True(SeenFrom(first));
        // The caster can leave in two ways, switched off for a while or destroyed for good. The
        // beam must come back after the first and stay away after the second.
        first.Node.Active = false;
        Assert.False(SeenFrom(first));
        first.Node.Active = true;
        Assert.True(SeenFrom(first));
        Engine.DestroyNow(first.Node);
        Assert.False(SeenFrom(first));
        // The new caster stands 6 away and not 4, so a beam that kept its link to the destroyed
        // one would have the wrong length or stay unseen.
        hero.mUstateMgr.Remove(12);
        hero.mUstateMgr.AddUstate(12, 99, 1, 1, second, null);
        Assert.True(SeenFrom(second));
    }

    [Fact]
    public void The_end_of_a_ustate_stops_no_sound_of_another_character()
    {
        GameAudioMgr.Instance.LoadConfig(
            new(
                "fight",
                """{"prefix":"","evlist":[{"id":"burn","proc":{"md":3,"res":"fire","interval":0.5}}]}"""u8.ToArray()
            )
        );
        var other = Hero(2);
        hero.mUstateMgr!.AddUstate(12, 99, 1, 1, null, null);
        other.mUstateMgr!.AddUstate(11, 99, 1, 1, null, null);
        // Both sounds have the same event name and differ in their caller, which is what an end
        // must go by.
        Assert.Equal(2, GameAudioMgr.Instance.lstEvent.Select(ev => ev.mStartParams.caller).Distinct().Count());
        hero.mUstateMgr.RemoveAllQuiet();
        // The list is counted after an update of the audio manager. One event must be left, that
        // of the other character.
        GameAudioMgr.Instance.DoUpdate(Frame);
        Assert.Single(GameAudioMgr.Instance.lstEvent);
    }

    [Fact]
    public void The_effect_of_a_ustate_is_there_after_a_switch_of_heroes_and_after_the_ustate_renewed_itself()
    {
        int Shown() => hero.mActEffectMgr!.lstEffObj.Count(effect => effect.Node.Active);

        hero.mUstateMgr!.AddUstate(13, 99, 1, 1, null, null);
        // The loss of focus comes while the ustate runs on, and the next update has to bring its
        // effect back exactly once.
        hero.mActEffectMgr!.NotifyFocusOut();
        hero.mUstateMgr.Update(Frame);
        Assert.Equal(1, Shown());

        // The removal makes UAddAtEnd add ustate 13 again. The end of the old one must not take
        // the new effect with it, and the two must not be seen together.
        hero.mUstateMgr.Remove(13);
        Assert.Equal(1, Shown());
    }

    [Fact]
    public void The_model_wears_a_material_effect_again_after_a_switch_of_heroes()
    {
        IPlayerMaterialInput? Worn() => hero.mPlayerMtrlCtrl!.mMInput.GetTopMostInput();

        hero.mUstateMgr!.AddUstate(12, 99, 1, 1, null, null);
        // The effect itself is the material input on top, so identity can show whether it is worn.
        var look = Assert.IsType<EfPlayerModelMtrlEff>(Worn());
        hero.mActEffectMgr!.NotifyFocusOut();
        Assert.NotSame(look, Worn());
        hero.mUstateMgr.Update(Frame);
        // The same object has to be on top again, not a second effect for the same ustate.
        Assert.Same(look, Worn());
    }
}
