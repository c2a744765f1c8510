/*
 * Spawns nodes from JSON templates, lets the engine run for some steps, and checks that fields set
 * in the template take effect even where the component changes them as it runs. Each test passes
 * its component list to Spawn, which fails if loading logs an error, and then reads the components
 * of the node it gets.
 */
namespace Orvel.Tests;

/// <summary>Fields that a template may set, although the client changes them while it runs.</summary>
public class TemplateFieldTests : ContentState
{
    /// <summary>
    /// The argument is the inside of a JSON array, without its brackets. The raw string has two
    /// dollar signs, so single braces are JSON and double ones insert the value.
    /// </summary>
    Node Spawn(string components)
    {
        var bundle = Bundle.Open(
            Zip(("made.node.json", $$"""{ "name": "made", "components": [ {{components}} ] }""")),
            "made"
        )!;
        var node = Node.Spawn(bundle.Load<Node>("made"))!;
        Assert.Empty(log.Errors);
        return node;
    }

    [Fact]
    public void A_counter_that_a_template_sets_up_runs_by_itself_and_starts_anew_in_each_copy()
    {
        var first = Spawn(
            """
            { "type": "UITextLocalize" },
            { "type": "UIMixtureControl", "ltxt": "@", "nCurValue": 20, "nDes": 40, "fCurValue": 0, "fDes": 0.5, "fTotalTime": 1 }
            """
        );
        // After half of fTotalTime the first counter shows 20 + 0.5 * 20 = 30. The copy is taken
        // at this point, in mid-run; had it gone on from 30, it would show 38 at the end, not 36.
        Steps(5, 0.1f);
        var second = Node.Spawn(first)!;
        Assert.Equal("30", first.Get<UITextLocalize>()!.Text);
        Steps(8, 0.1f);
        Assert.Equal(("40", false), (first.Get<UITextLocalize>()!.Text, first.Get<UIMixtureControl>()!.Active));
        Assert.Equal("36", second.Get<UITextLocalize>()!.Text); // 0.8 of the way from 20 to 40
    }

    [Fact]
    public void A_typewriter_waits_at_first_and_stops_at_the_paragraph_mark_of_its_template()
    {
        var typed = Spawn(
            """
            { "type": "UITextLocalize" },
            { "type": "UILabelTypeWriter", "cParagraph": "/", "fSpecWaitSec": 0.25, "nCharPerSec": 10 }
            """
        );
        var writer = typed.Get<UILabelTypeWriter>()!;
        writer.ShowText("one/two|");
        // After 0.3 seconds only 0.05 are left beyond the wait of 0.25, too little for a character
        // at 10 per second. After 0.5 seconds it is 0.25, or 2.5 characters, so two are shown.
        Steps(3, 0.1f);
        Assert.Equal("", writer.txtDest!.Text);
        Steps(2, 0.1f);
        Assert.Equal("on", writer.txtDest.Text);
        // The mark "/" ends the paragraph and is never shown, while "|" comes out as plain text.
        writer.FastForwardToParagraph();
        Assert.Equal("one", writer.txtDest.Text);
        writer.FastForwardToEnd();
        Assert.Equal("onetwo|", writer.txtDest.Text);
    }

    [Fact]
    public void Components_start_with_the_values_of_their_template()
    {
        var made = Spawn(
            """
            { "type": "UIModelAnimationFrameCtrl", "vrAnmTimeClamp": { "v1": 1, "v2": 2 }, "fCurAnmTime": 1.5 },
            { "type": "EfTextureFrameAnimation", "fUpdateTimeScale": 0 },
            { "type": "PickFlyObj", "mEndParam": { "nUstateID": 8, "fUstateDur": 2 } },
            { "type": "BLLInstructionComp", "stat": "active" },
            { "type": "GameSceneNPCPlacementProxy", "sError": "lost", "goSceneEntity": "@", "data_old": { "group": 3 } }
            """
        );
        // One step adds 0.25 to the 1.5 of the template, which stays within the clamp from 1 to 2.
        engine.Step(0.25f);
        Assert.Equal(1.75f, made.Get<UIModelAnimationFrameCtrl>()!.fCurAnmTime);
        Assert.Equal(0, made.Get<EfTextureFrameAnimation>()!.UpdateTimeScale);
        Assert.Equal(8, made.Get<PickFlyObj>()!.mEndParam!.nUstateID);
        Assert.Equal(BLLInstructionComp.eStatus.active, made.Get<BLLInstructionComp>()!.stat);
        var marker = made.Get<GameSceneNPCPlacementProxy>()!;
        Assert.Equal(("lost", made, 3), (marker.sError, marker.goSceneEntity, marker.data_old.group));
    }
}
