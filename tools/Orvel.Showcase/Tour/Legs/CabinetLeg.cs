/*
 * Opens a screen of widgets through a script and checks that they are filled and answer to taps.
 * The hero's picture is stored before the script shows the screen, so that it can be found when
 * the widgets are filled. CheckFilling then reads the widgets at rest, Motion catches a coin and
 * sparks in flight, Taps tries the buttons, and Blur comes last, as it lays a picture over the
 * rest. Part finds a widget by its path below the cabinet and fails if the node is missing.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>Widgets that the sample game does not use, made from a template, filled by a script, and tapped.</summary>
sealed class CabinetLeg : GoodsLeg
{
    static T Part<T>(string path)
        where T : Component => Find("UICabinet/" + path)!.Get<T>()!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        DownloadHeroPicture();
        Window.Draws = true;
        ScriptMgr.Instance.ScriptDoString("Show('UICabinet')", out _);
        // The counter's text shows that the script has run and filled the screen, so the checks
        // wait for it.
        yield return Until(
            "the frames are counted",
            () => TextOf("UICabinet/Counters/Frames").StartsWith("fps=", StringComparison.Ordinal)
        );
        yield return Pause(0.3f);
        CheckFilling();
        yield return Motion();
        yield return Taps();
        yield return Blur();
    }

    /// <summary>
    /// Stores a hero's picture as a patch would bring it: pixel format, width and height, then four pixels.
    /// </summary>
    static void DownloadHeroPicture()
    {
        const int rgb = 3;
        // Three integers of four bytes each make a header of 12 bytes. A picture of 2 by 2 with
        // three bytes for each pixel needs 12 more, so a new size must change both arrays.
        byte[] header = [.. ((int[])[rgb, 2, 2]).SelectMany(BitConverter.GetBytes)];
        byte[] pixels = [242, 121, 58, 63, 184, 168, 63, 184, 168, 242, 121, 58];
        LocalFileUtils.CacheFileLocal($"/texture/cabinet{Flint}.bytes", [.. header, .. pixels]);
    }

    static void CheckFilling()
    {
        Check(TextOf("UICabinet/Trigger").Contains("Lv.2", StringComparison.Ordinal), "the trigger shows its level");
        Check(Part<UIItemButton>("Rewards/Gold").mItem?.num == 80, "the stage's coins are shown");
        Check(TextOf("UICabinet/Counters/Free").EndsWith('0'), "the free rewards are counted");
        // The stored picture is just 2 wide, so the width tells the two sources apart: a greater
        // one comes from the name, and exactly 2 is the hero's own.
        Check(Part<RawImage>("Textures/Named").Texture?.Width > 2, "a texture is found by its name");
        Check(Part<RawImage>("Textures/Own").Texture?.Width == 2, "the hero's picture is found by his class");
        // An empty picture would hold a single colour, so more than 50 different ones show that a
        // face was drawn.
        Check(Part<RawImage>("Face/Picture").Texture!.Pixels!.Distinct().Count() > 50, "the face shows something");
        Check(Part<MeshRenderer>("Still/Backdrop").Mesh?.Vertices.Length == 4, "the small scene has its backdrop");
        Check(Part<UIItemButtonList>("Sorted/Items").At(0)?.mItem?.idx == Glaze, "a script's list is sorted");
    }

    IEnumerable<object> Motion()
    {
        var flight = Part<UIItemIconFly>("Flight/Start");
        // The list is kept, not its count, so that the last wait can see it become empty.
        var sparks = Part<UIParticleGatherEffect>("Gather/Sources").lstPsCached[0];
        yield return Tap("UICabinet/Toggle/Item");
        yield return Shown("UICabinet/Toggle/Item/Tick");
        yield return Tap("UICabinet/Gather/Start");
        yield return Tap("UICabinet/Flight/Start");
        // The ring must lie exactly on the middle of the button, where the hand has tapped.
        var tap = TourHand.Middle(Find("UICabinet/Flight/Start"));
        Check(TourHand.Middle(Part<UIEffectObjSpawn>("Taps/Ring").Node) == tap, "a ring marks the tap");
        Check(flight.GetFlyingCount() == 1 && sparks.Count > 0, "a coin and sparks are in the air");
        yield return Picture("cabinet");
        // Neither count can be negative, so the sum is zero only when both the coin and the sparks
        // are gone.
        yield return Until(
            "coin and sparks arrive, long before the sparks would fade",
            () => flight.GetFlyingCount() + sparks.Count == 0,
            3
        );
    }

    IEnumerable<object> Taps()
    {
        yield return Tap("UICabinet/Toggle/Lock");
        yield return Shown("UICabinet/Toggle/Item/Lock");
        yield return Tap("UICabinet/File/Row");
        yield return Reads("UIHudMsg/Rising", "settings.json");
        yield return Tap("UICabinet/Relay/Button");
        yield return Reads("UIHudMsg/Rising", "The card was told");
        yield return HavePassed(TileMarket, KilnYard); // or no tickets would be sold
        // The tickets cost exactly these 10 jade, so a balance of 0 shows that the purchase went
        // through once.
        yield return HaveExactly(Jade, 10);
        yield return GainsGone();
        yield return Tap("UICabinet/Tickets/Ask");
        yield return Tap("UIMessageBox/Yes");
        yield return Owns(Jade, 0);
    }

    IEnumerable<object> Blur()
    {
        // This blur copies a frame of the screen, so there has to be one.
        Window.Draws = true;
        yield return Tap("UICabinet/Blur/Open");
        yield return Shown("UICabinet/Blurred/Panel");
        yield return Picture("blurred");
        // The blurred picture itself is the way out: a tap on it must close the panel.
        yield return Tap("UICabinet/Blurred/Picture");
        yield return Gone("UICabinet/Blurred");
    }
}
