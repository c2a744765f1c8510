/*
 * Lets derived tests write effect templates as JSON text and play them on a hero whose model has a
 * body, a tagged weapon part and an aura to recolour. The constructor writes that model's bundle,
 * so a derived constructor can already create the hero. Templates stores the JSON under each name
 * and Effect builds it, while Known and Paint supply shaders and a base colour that assertions can
 * compare with.
 */
namespace Orvel.Tests;

/// <summary>An arena with effect templates written inline, and a hero whose body has parts to colour.</summary>
public abstract class EffectStage : Arena
{
    const string Model = """
        { "name": "1051",
          "components": [ { "type": "PlayerModelInfo", "fRoleHeight": 1.8, "fRoleRadius": 0.3, "trSkeletonRoot": "@Bip001" } ],
          "nodes": [ { "name": "Bip001", "nodes": [
            { "name": "Chest", "pos": [0, 1, 0], "components": [ { "type": "ModelTagPoint", "sName": "Chest" } ] },
            { "name": "Root", "components": [ { "type": "ModelTagPoint", "sName": "RootEff" } ] } ] },
            { "name": "Body", "components": [ { "type": "MeshRenderer" } ] },
            { "name": "Blade", "components": [ { "type": "MeshRenderer" }, { "type": "GameModelPartInfo", "sPartTag": "Weapon" } ] },
            { "name": "Aura", "tag": "Effect", "components": [ { "type": "MeshRenderer" } ] } ] }
        """;

    protected static readonly int Color = Shader.Id("_Color");

    protected EffectStage(params (string Name, string Text)[] texts)
        : base(texts) => WriteBundle("playermodel1051", ("1051.node.json", Model));

    /// <summary>Makes templates known under their names.</summary>
    internal static void Templates(params (string Name, string Json)[] all)
    {
        // The archive's file name has to match the bundle name "test" that each index entry below
        // gives, or the templates would not be found by name.
        LocalFileUtils.CacheFileLocal(
            "/effect/test.bytes",
            Zip([.. all.Select(one => (one.Name + ".node.json", one.Json))])
        );
        foreach (var (name, _) in all)
            EffectResourceMgr.Instance.AppendResIndex(name, "test", name);
    }

    /// <summary>
    /// The fields are pasted straight after the type, so they must begin with a comma; they may
    /// even close this component and open another.
    /// </summary>
    internal static string Effect(string type, string fields = "", string nodes = "") =>
        $$"""{ "name": "e", "components": [ { "type": "{{type}}" {{fields}} } ], "nodes": [ {{nodes}} ] }""";

    protected static Material Paint(Renderer renderer, Shader shader)
    {
        var material = new Material(shader);
        material.Set(Color, new Color(0.2f, 0.4f, 0.6f));
        renderer.Shared = material;
        return material;
    }

    protected static Shader Known(string name, params string[] properties)
    {
        var shader = new Shader(name);
        foreach (string property in properties)
            shader.Declare(property, Vorn.Color.White);
        Shader.Register(shader);
        return shader;
    }

    protected void Steps(int frames)
    {
        for (int i = 0; i < frames; i++)
            engine.Step(Frame);
    }
}
