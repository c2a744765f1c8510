using System.Numerics;
using Vorn;

namespace Orvel.Desktop;

/// <summary>A hero of the game walks, runs and punches in a stage, built from the game's own content. W, A, S and D take him over, J punches.</summary>
static class HeroScene
{
    const int Flint = 105;

    public static void Build()
    {
        ConfigMgr.Instance.LoadAssetBundle(Texts("text"));
        ConfTableMgr.Instance.LoadAssetBundle(Texts("table"));
        ConfAMgr.Instance.LoadAssetBundle(Texts("act"));
        PlayerResMgr.Init();
        var mode = new GameMode(null);
        GameContext.curGameMode = mode;

        Node.Spawn(SceneResMgr.Instance.GetSceneRes("kilnyard/kilnyard"));
        var hero = new PlayerMajor(new GameRole(new Entity.Role { Id = 1, Cls = Flint }), mode) { vInitPos = new Vector3(-3, 0, -1) };
        hero.Build();
        PlayerObj character = hero.mPlayerObj!;
        character.mInput = new PlayerInput(character);

        var camera = new Node("Camera").Add<Camera>();
        (camera.Fov, camera.Background) = (30, Palette.Night);
        camera.Node.Add<HeroDriver>().hero = character;
    }

    public static Bundle Texts(string folder) => BundleUtils.BundleFromFile($"conf/{folder}.bytes", false)!;
}

/// <summary>Gives the hero his orders and his frames, and keeps the camera on him.</summary>
sealed class HeroDriver : Component
{
    const int Run = 120, Punch = 200;
    static readonly Vector3 from = new(0, 3.4f, -10);

    public PlayerObj hero = null!;
    float time;

    protected override void OnStep()
    {
        time += Clock.Delta;
        var way = new Vector2((Input.Held(Key.D) ? 1 : 0) - (Input.Held(Key.A) ? 1 : 0), (Input.Held(Key.W) ? 1 : 0) - (Input.Held(Key.S) ? 1 : 0));
        bool punches = Input.Down(Key.J);
        if (way == default && !punches) way = Round(out punches);
        way = way == default ? way : Vector2.Normalize(way);
        (hero.mInput!.mfDirXOuter, hero.mInput.mfDirZOuter) = (way.X, way.Y);
        if (punches && !PlayerDef.IsAttackState(hero.GetState())) hero.SetAction(Punch, 0);
        if (Input.Held(Key.Shift) && hero.GetState() == (int)ePlayerState.move) hero.SetAction(Run, 0);
        hero.OnUpdate(Clock.Delta);
    }

    /// <summary>Right, a punch, left, a punch.</summary>
    Vector2 Round(out bool punches)
    {
        float t = time % 6;
        punches = t % 3 > 2.2f;
        return punches ? default : new Vector2(t < 3 ? 1 : -1, 0);
    }

    protected override void OnLateStep()
    {
        hero.OnLateUpdate(Clock.Delta);
        Node.Position = hero.GetPos() + from;
        Node.LookAt(hero.GetPos() + new Vector3(0, 1, 0));
    }
}
