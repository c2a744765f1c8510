/*
 * Covers effects placed between an attacker and a victim, and overlays that cover the picture. The
 * hit tests pass a HitEffStartParam to Init, move the victim and step frames to see what follows.
 * The overlay tests use an EfOverlayRoot, which scales itself to the window and starts effects
 * from templates, and a veil that fades its own material.
 */
namespace Orvel.Tests;

/// <summary>Sparks and beams of hits, and effects over the whole picture.</summary>
public class HitEffectTests : EffectStage
{
    readonly Node attacker = new("attacker");
    readonly Node victim = new("victim") { Position = new(0, 1, 4) };

    HitEffStartParam Start(bool bind) =>
        new()
        {
            trAtt = attacker,
            trTarg = victim,
            conf = new() { bind = bind },
            fScale = 1.5f,
            vOffset = new(1, 0, 0),
        };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Sparks_and_beams_of_a_hit_follow_their_victim_only_if_they_are_bound(bool bind)
    {
        var blast = new Node("blast").Add<EfHitBlast>();
        var link = new Node("link").Add<EfHitLink>();
        blast.Init(Start(bind));
        link.Init(Start(bind));
        // Init alone places the blast: the victim's (0, 1, 4) plus the offset (1, 0, 0) gives (1,
        // 1, 4).
        Assert.Equal((new Vector3(1, 1, 4), 1.5f), (blast.Node.Position, blast.Node.LocalScale.Y));
        victim.Position = new(0, 0, 5);
        Steps(1);
        // Even an unbound effect takes the victim's place in its first frame, so only the second
        // move tells the two cases apart. The link is 5 long because the attacker stands at the
        // origin.
        Assert.Equal((new Vector3(1, 0, 5), 5f), (blast.Node.Position, link.Node.LocalScale.Z));
        victim.Position = new(0, 0, 7);
        Steps(1);
        Assert.Equal(bind ? (7f, 7f) : (5f, 5f), (blast.Node.Position.Z, link.Node.LocalScale.Z));

        // The end has to fall between the two manual updates: after 1 s at a self scale of 2 the
        // blast is still active, and 0.1 s more switches it off.
        blast.fTimeScaleSelf = 2;
        blast.EffectUpdateManual(1, 1);
        Assert.True(blast.Node.Active);
        blast.EffectUpdateManual(0.1f, 1);
        Assert.False(blast.Node.Active);
    }

    [Fact]
    public void A_line_keeps_reaching_its_target()
    {
        // The parent is twice as large, so a target 6 away needs a local length of 3. A target
        // along +x asks for a turn of 90 degrees from +z.
        var keep = new Node("keep", new("large") { LocalScale = new(2) }).Add<EfKeepLink>();
        keep.trTarget = new("target") { Position = new(6, 0, 0) };
        keep.trLine = new("line", keep.Node);
        keep.trHit = new("hit");
        Steps(1);
        Assert.Equal(
            (new Vector3(1, 1, 3), 90f, new Vector3(6, 0, 0)),
            (keep.trLine.LocalScale, MathF.Round(keep.trLine.Euler.Y, 3), keep.trHit.Position)
        );
    }

    /// <summary>
    /// Wider and narrower windows both enlarge the overlay, so no row expects a scale below 1.
    /// </summary>
    [Theory]
    [InlineData(1920, 1f)]
    [InlineData(2160, 1.125f)] // 2160 / 1920
    [InlineData(1440, 1.3333f)] // 1920 / 1440
    public void Overlays_fill_every_window(int width, float scale)
    {
        Steps(1);
        var root = new Node("overlay").Add<EfOverlayRoot>();
        ((NullPlatform)engine.Platform).Width = width;
        Steps(1);
        Assert.Equal(scale, root.Node.LocalScale.X, 3);
        Assert.Same(root, EfOverlayRoot.GetCur());
        Engine.DestroyNow(root.Node);
        Assert.Null(EfOverlayRoot.GetCur());
    }

    [Fact]
    public void An_overlay_is_opaque_for_its_time_and_removed_at_its_end()
    {
        Templates(
            ("flash", Effect("EfOverlay", """, "fLifeSpan": 0.5, "fOpagueStartSec": 0.2, "fOpagueEndSec": 0.3 """)),
            ("bare", """{ "name": "bare" }""")
        );
        var root = new Node("overlay").Add<EfOverlayRoot>();
        // A template without an overlay component gives null, and the child count below shows that
        // nothing of it stays under the root.
        Assert.Null(root.StartEffect("bare"));
        var flash = root.StartEffect("flash")!;
        // Double speed halves the template's times: opaque from 0.1 s to 0.15 s, and gone at 0.25
        // s.
        flash.fPlaySpeedFromActConf = 2;
        Steps(2);
        Assert.Equal((0, false), (root.Node.ChildCount - 1, root.IsBGOpague()));
        Steps(4);
        Assert.True(root.IsBGOpague());
        Steps(10);
        Assert.False(flash.IsAlive());
    }

    [Fact]
    public void A_veil_goes_from_colour_to_colour()
    {
        var node = new Node("veil");
        var renderer = node.Add<MeshRenderer>();
        Paint(renderer, Known("Veil", "_Color"));
        var veil = node.Add<EfOverlayDefaultBG>();
        Steps(1);
        Assert.False(node.Active);
        veil.Play(0.1f, Vorn.Color.White, Vorn.Color.Clear);
        // Play writes the first colour at once, before a frame has run.
        Assert.Equal(Vorn.Color.White, renderer.Own!.GetColor(Color));
        Steps(3);
        // An alpha of 0.6 is four tenths of the way from white's 1 to clear's 0.
        Assert.Equal(0.6f, renderer.Own.GetColor(Color).A, 3);
        Steps(4);
        Assert.False(node.Active);
    }
}
