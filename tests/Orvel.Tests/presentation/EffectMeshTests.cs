/*
 * Checks the components that write meshes or material properties: facets, a trail, a sheet of
 * pictures, a ribbon turned to its tip and a snapshot of the scene. Each test gives a component
 * known inputs, advances it by engine steps or by its own methods, and compares vertices, texture
 * offsets or transforms with values worked out by hand.
 */
namespace Orvel.Tests;

/// <summary>Meshes that effects build or paint: trails, broken things, sheets of pictures, snapshots.</summary>
public class EffectMeshTests : EffectStage
{
    static MeshRenderer Thing(Mesh? mesh = null)
    {
        var renderer = new Node("thing").Add<MeshRenderer>();
        renderer.Mesh = mesh;
        Paint(renderer, Known("Thing", "_MainTex"));
        return renderer;
    }

    [Fact]
    public void A_mesh_breaks_into_facets_that_rest_in_place()
    {
        var source = new Mesh
        {
            Vertices = [new(0, 0, 0), new(0, 1, 0), new(1, 1, 0), new(1, 0, 0)],
            Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        source.Upload();
        var renderer = Thing(source);
        var shatter = renderer.Node.Add<EfShatter>();
        // Without a source mesh the update must leave the mesh of the renderer alone.
        shatter.UpdateMesh();
        Assert.Same(source, renderer.Mesh);
        shatter.mMeshSrc = source;
        Steps(1);
        var broken = renderer.Mesh!;
        // Facets share no corners, so the 4 vertices become 6, one for each index. Corner 5 comes
        // from source vertex 3 and carries its UV, (1, 0).
        for (int i = 0; i < 6; i++)
            Assert.True(Vector3.Distance(source.Vertices[source.Triangles[i]], broken.Vertices[i]) < 1e-5f);
        Assert.Equal((6, new Vector2(1, 0)), (broken.VertexCount, broken.Uvs[5]));

        // The centre of the first facet, (1/3, 2/3, 0), moves to twice its distance from the
        // origin while the corners keep their place around it. Corner 0 was at the origin, so it
        // lands at 2c - c = c.
        shatter.vFacetOffset = new(2);
        Steps(1);
        Assert.True(Vector3.Distance(broken.Vertices[0], new(0.333f, 0.666f, 0)) < 1e-4f);
        shatter.vFacetRot = Vector3.One;
        // An update must allocate nothing, since it may run every frame. The normals then differ
        // because the two facets turn differently.
        Assert.Equal(0, Steady.Bytes(shatter.UpdateMesh));
        Assert.NotEqual(broken.Normals[0], broken.Normals[3]);
    }

    [Fact]
    public void A_trail_runs_along_its_points_and_ends()
    {
        var renderer = Thing();
        var trail = renderer.Node.Add<EfRibbonPreGen>();
        (trail.arPosA, trail.arPosB) = (
            [.. Enumerable.Range(0, 11).Select(i => new Vector3(i, 0, 0))],
            [.. Enumerable.Range(0, 11).Select(i => new Vector3(i, 1, 0))]
        );
        // A length of 0.2 s at 20 frames a second with one segment per frame makes 4 segments: 5
        // pairs of vertices and 4 * 6 = 24 indices. Half of the duration puts the head at x = 5,
        // and the tail lies 4 points behind, at x = 1.
        trail.DurationSec = 1;
        trail.MaxLengthSec = 0.2f;
        trail.AnimFPS = 20;
        trail.GenerationSegPerFrame = 1;
        trail.RestartRibbon();
        trail.UpdateRibbon(0.5f);
        var mesh = renderer.Mesh!;
        Assert.Equal(10, mesh.VertexCount);
        Assert.Equal(24, mesh.IndexCount);
        Assert.Equal(new Vector3(5, 0, 0), mesh.Vertices[0]);
        Assert.Equal(new Vector3(1, 1, 0), mesh.Vertices[9]);
        Assert.Equal([0, 1, 2, 2, 1, 3, 2, 3, 4], mesh.Triangles[..9]);
        // The argument is a step, not a point in time: 0.5 + 0.6 = 1.1 s exceeds the duration, so
        // the mesh is emptied.
        trail.UpdateRibbon(0.6f);
        Assert.Equal((0, true), (mesh.VertexCount, trail.IsEnded()));
    }

    [Fact]
    public void A_sheet_shows_its_pictures_in_time()
    {
        var renderer = Thing();
        var sheet = renderer.Node.Add<EfTextureFrameAnimation>();
        sheet.nTextureSplitX = 4;
        sheet.nTextureSplitY = 2;
        // Pictures run from left to right, upper row first, and V counts upwards. The three times
        // show pictures 1, 4 and 7 of 0 to 7.
        foreach (
            var (time, x, y) in ((float, float, float)[])[(0.045f, 0.25f, 0.5f), (0.135f, 0, 0), (0.245f, 0.75f, 0)]
        )
        {
            sheet.TimeAssign(time);
            Assert.Equal((true, new Vector2(x, y)), (renderer.Active, renderer.Own!.MainOffset));
        }
        // At 0.255 s the last picture is over and the renderer goes off. With looping on, the next
        // step brings it back at picture 0.
        sheet.TimeForward(0.01f);
        Assert.False(renderer.Active);
        sheet.bLoop = true;
        sheet.TimeForward(0.005f);
        Assert.Equal((true, new Vector2(0, 0.5f)), (renderer.Active, renderer.Own!.MainOffset));
        sheet.bManualCtrl = true;
        // The fraction is cut off: 5.9 shows picture 5, second in the lower row.
        sheet.nFrameManual = 5.9f;
        sheet.TimeForward(0);
        Assert.Equal(new Vector2(0.25f, 0), renderer.Own.MainOffset);
    }

    [Fact]
    public void A_flat_ribbon_points_at_its_tip()
    {
        var ribbon = new Node("ribbon").Add<EfPlaneRibbonController>();
        ribbon.trUpwardsRef = new("tip") { Position = new(3, 0, 0) };
        ribbon.trScaler = new("scaler");
        ribbon.cvRotAngle2Size = new(new(0, 1), new(90, 3));
        // The tip lies along +X, hence 90 degrees. The size of 1 is the curve's value at angle 0.
        Steps(2);
        Assert.Equal((90f, 1f), (MathF.Round(ribbon.Node.Euler.Y, 3), MathF.Round(ribbon.trScaler!.LocalScale.Y, 2)));
    }

    [Fact]
    public void A_snapshot_of_the_scene_covers_the_effect()
    {
        var root = new Node("SceneRoot");
        var main = new Node("MainCamera", root).Add<Camera>();
        mode.mGameScene!.goSceneRoot = root;
        var renderer = Thing();
        var picture = new RenderTexture(8, 8, 24, false);
        var snapshot = renderer.Node.Add<EfRenderTextureAssign>();
        snapshot.texBG = picture;
        snapshot.eType = EfRenderTextureAssign.eCameraType.Scene;
        // The snapshot is taken on switching on, so going off and on again requests a new one.
        void Again() => (snapshot.Active, snapshot.Active) = (false, true);
        Again();
        var window = (NullPlatform)engine.Platform;
        Assert.Empty(window.Renders);
        new Node("SceneBGCamera", main.Node).Add<Camera>();
        Again();
        // The background has to be drawn first, or it would cover the scene. Without a background
        // camera nothing was rendered at all.
        Assert.Equal(["SceneBGCamera", "MainCamera"], window.Renders.Select(render => render.Camera.Node.Name));
        Assert.Same(picture, renderer.Own!.MainTexture);
        Assert.Null(main.Target);
    }
}
