/*
 * Tests how the game looks by measuring it. KilnLight compares the light on the hero far from the
 * kiln and near it, then the brightness of the picture with bloom and the light map removed in
 * turn. Shatter fights through the king's story and follows the broken pane until it is gone. Both
 * make the hero invincible first, so that he lives through the walking and the fight.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>The light of Kiln Yard, and the picture that shatters when the king has fallen.</summary>
sealed class LooksLeg : Leg
{
    const int Invincible = 304;

    static readonly int lightColor = Shader.Id("_LightColor");

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard);
        yield return EnterStage(KilnYard);
        yield return KilnLight();
        yield return Back();
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();
        yield return EnterStage(BeaconRoof);
        yield return Resize(NarrowWidth, NarrowHeight);
        yield return Shatter();
    }

    /// <summary>How much redder than blue the light on the hero is.</summary>
    static float Warmth()
    {
        // Read from the hero's own material, so it shows what light he gets and not what the
        // ground gets. A red of 0.9 and a blue of 0.5 give 0.4.
        Color light = Hero.mModel!.Node.Below<SkinRenderer>()!.Own!.GetColor(lightColor);
        return light.R - light.B;
    }

    static double Brightness()
    {
        var picture = new Texture(Draw.PixelWidth, Draw.PixelHeight, new byte[Draw.PixelWidth * Draw.PixelHeight * 4]);
        Draw.Read(null, picture);
        // The mean of all bytes, alpha included. If alpha stays the same and each colour rises by
        // 4, the result rises by 3.
        return picture.Pixels!.Average(value => value);
    }

    static bool FillsTheView(EfShatter pane)
    {
        // Takes the largest X, Y and Z separately: (1, 2, 0) and (3, 1, 0) give (3, 2, 0), the
        // upper right corner of a flat pane.
        Vector3 corner = pane.Node.PointToWorld(pane.mMeshSrc!.Vertices.Aggregate(Vector3.Max));
        Vector3 seen = Camera.Main!.ToView(corner);
        // The corner of the view is at (1, 1), and a distance of 0.02 is left for rounding.
        return Vector2.Distance(new(seen.X, seen.Y), Vector2.One) < 0.02f;
    }

    IEnumerable<object> KilnLight()
    {
        Hero.mUstateMgr!.AddUstate(Invincible, 600, 1, 1, null, null);
        yield return Hold(Key.S, 1);
        yield return Pause(1.5f);
        // The value to beat: near the kiln, the warmth must be more than 0.3 above it.
        float far = Warmth();
        yield return Picture("away-from-the-kiln");
        yield return Hold(Key.W, 1.8f);
        yield return Until("the kiln's light falls on the hero", () => Warmth() > far + 0.3f, 5);
        yield return Picture("at-the-kiln");

        // The same moment of the battle, with one thing after the other taken away.
        Battle.Cur!.SetPauseAll(true);
        // The battle stands still by now, so a change in brightness comes from what is switched
        // off and not from something that moved.
        Node stage = Battle.Cur.mGameScene!.mModelRoot!.Node;
        double whole = Brightness();
        stage.Below<PostEffectStandaloneBloom>()!.Active = false;
        yield return Picture("without-bloom");
        // Bloom stays off from here on, so this one value serves both comparisons: the full
        // picture must be brighter than it, and so must the picture without the light map.
        double plain = Brightness();
        Check(whole > plain + 1, $"bloom brightens the picture, from {plain} to {whole}");
        stage.Find("model/Ground")!.Get<MeshRenderer>()!.LightMap = -1;
        yield return Picture("without-light-map");
        Check(Brightness() > plain + 1, "the light map shades the ground");
        Battle.Cur.SetPauseAll(false);
    }

    IEnumerable<object> Shatter()
    {
        Hero.mAttr!.mAttrOri.atk = 3000; // keeps the fight short: another leg tests it
        // The new attack was written to the base values; this carries it over to those used in
        // battle.
        Hero.mAttr.RefreshBattleAttr();
        Hero.mUstateMgr!.AddUstate(Invincible, 600, 1, 1, null, null);
        yield return Fight("the king speaks", () => Battle.UI!.IsNPCDialogActive());
        UINPCDialog story = Battle.UI!.mUINPCDlg!;
        yield return Until("the hero runs into the picture", () => story.lineState.conf?.op == "RoleMove");
        Node figure = story.uilstPlayer3D!.At(1)!.Node;
        // Taken when the move begins. By the time the king speaks, the figure must be more than
        // 500 further right.
        float outside = figure.LocalPosition.X;
        yield return Until("the king has the word", () => story.lineState.conf?.op == "RoleTalk");
        Check(figure.LocalPosition.X > outside + 500, "the hero's figure has come to its place");
        yield return SkipStory("before-the-king");
        yield return Fight("the king has fallen", () => HasEnded);
        // Fetched right after the end, while the pane still exists.
        EfShatter pane = EfOverlayRoot.GetCur()!.Node.Below<EfShatter>()!;
        Check(pane.Node.Get<MeshRenderer>()!.Shared!.MainTexture is RenderTexture, "the pane shows a snapshot");
        yield return Pause(0.3f);
        yield return Picture("cracked");
        // Has to be checked while the pane is only cracked, before its pieces fly.
        Check(FillsTheView(pane), "the snapshot is as large as the window");
        yield return Until("the pieces fly", () => pane.vFacetOffset.X > 1.7f);
        yield return Picture("shattered");
        yield return Until("the pieces are gone", () => !pane.IsAlive());
        Check(Hero.GetPos().Y > -0.1f, "the hero has kept the ground under his feet");
        yield return Shown("UIResult");
    }
}
