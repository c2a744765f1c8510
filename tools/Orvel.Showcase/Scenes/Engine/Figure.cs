/*
 * Makes a jointed hero from code alone: a table of bones, a mesh built around them and two looping
 * clips. Make turns the table into nodes and into rest places measured from the root; Body places
 * solids at those places and ties each to a bone by its index in the table. Stand and Run describe
 * a pose as a function of waves, which Loop samples frame by frame into tracks. The tracks find
 * their bones by paths that PathOf reads from the same table, so names, order and parents there
 * must agree with the rest.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A small hero of plain solids on a skeleton, with clips that stand and run.</summary>
static class Figure
{
    /// <summary>
    /// Frames per second of the clips: 80 frames last 1.6 seconds, 28 last 0.56.
    /// </summary>
    const float Rate = 50;

    /// <summary>Sets a bone's angles in the frame that is being made.</summary>
    delegate void TurnBone(string bone, float x, float y, float z);

    /// <summary>
    /// A sine from -1 to 1 that goes round this many times in the clip, shifted by a fraction of a round.
    /// </summary>
    delegate float Wave(int rounds, float phase);

    /// <summary>
    /// Offsets are measured from the parent. A parent must stand before its children, because Make
    /// looks up its node and place while it goes down the list. An entry's index is also its bone
    /// number in the mesh, and Hips must stay first, since Loop reads its offset from index 0.
    /// </summary>
    static readonly (string Name, string Parent, Vector3 Offset)[] bones =
    [
        ("Hips", "", new(0, 0.86f, 0)),
        ("Spine", "Hips", new(0, 0.12f, 0)),
        ("Chest", "Spine", new(0, 0.22f, 0)),
        ("Neck", "Chest", new(0, 0.16f, 0)),
        ("Head", "Neck", new(0, 0.04f, 0)),
        ("ArmL", "Chest", new(-0.24f, 0.09f, 0)),
        ("ForeL", "ArmL", new(0, -0.27f, 0)),
        ("HandL", "ForeL", new(0, -0.25f, 0)),
        ("ArmR", "Chest", new(0.24f, 0.09f, 0)),
        ("ForeR", "ArmR", new(0, -0.27f, 0)),
        ("HandR", "ForeR", new(0, -0.25f, 0)),
        ("ThighL", "Hips", new(-0.11f, 0, 0)),
        ("ShinL", "ThighL", new(0, -0.4f, 0)),
        ("FootL", "ShinL", new(0, -0.38f, 0)),
        ("ThighR", "Hips", new(0.11f, 0, 0)),
        ("ShinR", "ThighR", new(0, -0.4f, 0)),
        ("FootR", "ShinR", new(0, -0.38f, 0)),
        ("Tail1", "Neck", new(-0.06f, 0.01f, -0.13f)),
        ("Tail2", "Tail1", new(0, -0.24f, 0)),
        ("Tail3", "Tail2", new(0, -0.24f, 0)),
    ];

    /// <summary>
    /// Returns the player with both clips added and "stand" already playing; the hero's root is the
    /// player's own node.
    /// </summary>
    public static ClipPlayer Make(Vector3 at)
    {
        var root = new Node("Hero") { LocalPosition = at };
        var nodes = new Node[bones.Length];
        var places = new Vector3[bones.Length];
        for (int i = 0; i < bones.Length; i++)
        {
            // The empty parent of Hips is found nowhere and gives -1, which hangs that bone on the
            // root.
            int parent = Array.FindIndex(bones, b => b.Name == bones[i].Parent);
            nodes[i] = new Node(bones[i].Name, parent < 0 ? root : nodes[parent]) { LocalPosition = bones[i].Offset };
            // No bone is turned at rest, so a place is the plain sum of offsets. Chest, for
            // example, lies at 0.86 + 0.12 + 0.22 = 1.2.
            places[i] = bones[i].Offset + (parent < 0 ? default : places[parent]);
        }

        var skin = new Node("Skin", root).Add<SkinRenderer>();
        skin.Mesh = Body(places);
        skin.Bones = nodes;
        skin.Shared = new Material(Shader.Find("Player/Toon"));
        Shadow(root, 1.1f);

        var player = root.Add<ClipPlayer>();
        player.AddClip(Stand(), "stand");
        player.AddClip(Run(), "run");
        player.Play("stand");
        return player;
    }

    /// <summary>
    /// Lays a flat square with sides of the given size under the node. It floats 0.01 above the
    /// node's origin so that it doesn't flicker against a floor there, and its triangles are wound
    /// so that they face up.
    /// </summary>
    public static void Shadow(Node under, float size)
    {
        float r = size / 2;
        var renderer = new Node("Shadow", under) { LocalPosition = new Vector3(0, 0.01f, 0) }.Add<MeshRenderer>();
        renderer.Mesh = new Mesh
        {
            Vertices = [new(-r, 0, -r), new(-r, 0, r), new(r, 0, r), new(r, 0, -r)],
            Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        renderer.Mesh.Upload();
        renderer.Shared = new Material(Shader.Find("Effect/Shadow"));
    }

    /// <summary>
    /// Builds the whole body as one mesh in the root's space, with the bones at rest. Each solid
    /// follows a single bone, so neighbouring solids overlap at the joints to hide the gaps that
    /// bending would open.
    /// </summary>
    static Mesh Body(Vector3[] places)
    {
        var shape = new ShapeBuilder();
        // Sets bone, colour and position for the solids that follow; they hold until the next
        // call. The turn comes first in the product, so a solid turns about its own origin and is
        // then moved to the bone's place plus the offset. The name must be in the table, since an
        // index of -1 can't be looked up in the places.
        void On(string bone, Color color, Vector3 offset = default, Vector3 turn = default)
        {
            shape.Bone = Array.FindIndex(bones, x => x.Name == bone);
            shape.Color = color;
            shape.At =
                Matrix4x4.CreateFromQuaternion(Num.Euler(turn))
                * Matrix4x4.CreateTranslation(places[shape.Bone] + offset);
        }

        On("Hips", Palette.Night);
        shape.Lathe([new(0, -0.1f), new(0.13f, -0.09f), new(0.17f, 0), new(0.15f, 0.1f), new(0, 0.1f)], 24);
        On("Spine", Palette.Paper, new Vector3(0, -0.02f, 0));
        shape.Lathe([new(0, -0.045f), new(0.165f, -0.04f), new(0.175f, 0), new(0.165f, 0.045f), new(0, 0.05f)], 24);
        On("Spine", Palette.Ember);
        shape.Lathe([new(0, 0.02f), new(0.155f, 0.02f), new(0.2f, 0.22f), new(0, 0.22f)], 14);
        On("Chest", Palette.Ember);
        shape.Lathe(
            [
                new(0, -0.04f),
                new(0.2f, -0.03f),
                new(0.235f, 0.07f),
                new(0.19f, 0.15f),
                new(0.07f, 0.18f),
                new(0, 0.18f),
            ],
            14
        );
        On("Chest", Palette.Flame, new Vector3(0, 0.04f, 0.2f));
        shape.Box(new Vector3(0.055f, 0.24f, 0.05f), 0.01f);
        On("Neck", Palette.Flame, new Vector3(0, 0.0f, 0));
        shape.Lathe([new(0.08f, -0.05f), new(0.15f, -0.03f), new(0.16f, 0.02f), new(0.1f, 0.06f), new(0, 0.06f)], 14);

        On("Head", Palette.Skin, new Vector3(0, 0.19f, 0));
        shape.Capsule(new Vector3(0, -0.02f, 0.01f), new Vector3(0, 0.05f, 0), 0.175f, 0.185f, 20);
        foreach (int side in (int[])[-1, 1])
        {
            On("Head", Palette.Ink with { A = 0.3f }, new Vector3(side * 0.07f, 0.175f, 0.172f));
            shape.Capsule(new Vector3(0, -0.022f, 0), new Vector3(0, 0.022f, 0), 0.026f, 0.026f, 12);
            // The shift of -0.008 isn't multiplied by the side, so the small ball sits on the same
            // side of both eyes instead of being mirrored.
            On("Head", Palette.Bone with { A = 0 }, new Vector3(side * 0.07f - 0.008f, 0.205f, 0.19f));
            shape.Ball(0.011f, 8);
            // The turn changes its sign with the side, which raises the outer end of both bars.
            On("Head", Palette.Ink, new Vector3(side * 0.072f, 0.25f, 0.172f), new Vector3(0, 0, side * 16));
            shape.Box(new Vector3(0.085f, 0.022f, 0.03f), 0.008f);
        }
        On("Head", Palette.Vermilion, new Vector3(0, 0.292f, 0));
        shape.Lathe([new(0.17f, -0.027f), new(0.202f, -0.025f), new(0.202f, 0.025f), new(0.17f, 0.027f)], 18);
        On("Head", Palette.Ink, new Vector3(0, 0.25f, -0.03f));
        shape.Lathe([new(0, -0.14f), new(0.13f, -0.12f), new(0.178f, -0.03f), new(0.19f, 0.04f), new(0, 0.04f)], 16);
        On("Head", Palette.Ink, new Vector3(0, 0.31f, -0.005f));
        shape.Lathe([new(0, 0), new(0.197f, 0), new(0.19f, 0.07f), new(0.13f, 0.14f), new(0, 0.16f)], 16);
        (Vector3 Root, Vector3 Tip)[] spikes =
        [
            (new(0, 0.14f, 0.08f), new(0.05f, 0.33f, 0.24f)),
            (new(-0.09f, 0.12f, 0.02f), new(-0.28f, 0.29f, 0.07f)),
            (new(0.09f, 0.12f, 0.02f), new(0.29f, 0.26f, 0.05f)),
            (new(0, 0.12f, -0.06f), new(-0.03f, 0.36f, -0.15f)),
            (new(0, 0.03f, -0.12f), new(0.05f, 0.12f, -0.38f)),
        ];
        // These still use the bone, colour and offset of the last call to On, so the points count
        // from 0.31 above the head bone. Each spike tapers from 0.1 to 0.008.
        foreach (var (from, to) in spikes)
            shape.Capsule(from, to, 0.1f, 0.008f, 12);

        // Both sides share the same numbers: the bones themselves are mirrored in the table, and
        // the solids are centred on them in x.
        foreach (string side in (string[])["L", "R"])
        {
            On("Arm" + side, Palette.Ember);
            shape.Capsule(default, new Vector3(0, -0.13f, 0), 0.1f, 0.085f);
            On("Arm" + side, Palette.Skin);
            shape.Capsule(new Vector3(0, -0.12f, 0), new Vector3(0, -0.27f, 0), 0.062f, 0.055f);
            On("Fore" + side, Palette.Paper);
            shape.Capsule(new Vector3(0, -0.03f, 0), new Vector3(0, -0.23f, 0), 0.06f, 0.085f);
            On("Hand" + side, Palette.Paper, new Vector3(0, -0.05f, 0.01f));
            shape.Box(new Vector3(0.17f, 0.18f, 0.18f), 0.045f);
            On("Hand" + side, Palette.Vermilion, new Vector3(0, 0.045f, 0));
            shape.Lathe([new(0.07f, -0.02f), new(0.095f, -0.015f), new(0.095f, 0.02f), new(0.07f, 0.025f)], 12);

            On("Thigh" + side, Palette.Night);
            shape.Capsule(default, new Vector3(0, -0.36f, 0), 0.105f, 0.1f);
            On("Shin" + side, Palette.Night);
            shape.Capsule(new Vector3(0, 0.02f, 0), new Vector3(0, -0.14f, 0), 0.1f, 0.1f);
            On("Shin" + side, Palette.Paper);
            shape.Capsule(new Vector3(0, -0.17f, 0), new Vector3(0, -0.33f, 0), 0.07f, 0.055f);
            On("Foot" + side, Palette.Wood, new Vector3(0, -0.03f, 0.05f));
            shape.Box(new Vector3(0.13f, 0.1f, 0.27f), 0.035f);
        }
        for (int i = 1; i <= 3; i++)
        {
            // The tail bones are 0.24 apart but each strip is 0.27 long, from 0.015 above its bone
            // to 0.255 below. Neighbours thus overlap by 0.03 and the tail stays closed when it
            // bends.
            On("Tail" + i, Palette.Flame, new Vector3(0, -0.12f, 0));
            shape.Box(new Vector3(0.11f + 0.02f * i, 0.27f, 0.025f), 0.008f);
        }

        Mesh mesh = shape.Build("hero");
        // Takes a vertex from the root's space into its bone's space. Moving back by the rest
        // place is enough only because the bones have no turn at rest; a turned rest pose would
        // need the full inverse here.
        mesh.BindPoses = Array.ConvertAll(places, p => Matrix4x4.CreateTranslation(-p));
        return mesh;
    }

    /// <summary>
    /// A guard pose that breathes once in 1.6 seconds. The different phases keep the parts from
    /// moving in step.
    /// </summary>
    static Clip Stand() =>
        Loop(
            "stand",
            80,
            (turn, wave) =>
            {
                turn("Hips", 4, -24, 0);
                turn("Spine", 6 + wave(1, 0), 6, 0);
                turn("Chest", 6 + 2 * wave(1, 0.1f), 6, 0);
                // The head turns against the body: -24 + 6 + 6 + 14 leaves about 2 degrees, so it
                // looks ahead while the hips stand sideways.
                turn("Head", -12 - 2 * wave(1, 0.2f), 14, 0);
                turn("ArmL", -42 + 3 * wave(1, 0.1f), 10, -22);
                turn("ForeL", -88 - 3 * wave(1, 0.2f), 0, 0);
                turn("ArmR", -18 + 3 * wave(1, 0.3f), 0, 24);
                turn("ForeR", -104 - 3 * wave(1, 0.4f), 0, 0);
                // The pitches of each leg cancel out to keep the soles level. On the left, 4 from
                // the hips - 34 + 42 - 12 = 0, and the waves add -1 + 2 - 1 = 0. On the right, 4 +
                // 6 + 30 - 40 = 0. Change one joint and another must make up for it.
                turn("ThighL", -34 - wave(1, 0), 8, -6);
                turn("ShinL", 42 + 2 * wave(1, 0), 0, 0);
                turn("FootL", -12 - wave(1, 0), 0, 0);
                turn("ThighR", 6 - wave(1, 0), -4, 10);
                turn("ShinR", 30 + 2 * wave(1, 0), 0, 0);
                turn("FootR", -40 - wave(1, 0), 30, 0);
                Tail(turn, wave, 18, 6, 1);
                // The hips sink when the wave is high, which is when the knees bend furthest.
                return new Vector3(0, -0.075f - 0.008f * wave(1, 0), 0);
            }
        );

    /// <summary>
    /// One round is two strides in 0.56 seconds. Hips and chest twist against each other, and the
    /// head takes back the rest: 9 - 7 - 12 + 10 = 0, so the face stays forward.
    /// </summary>
    static Clip Run() =>
        Loop(
            "run",
            28,
            (turn, wave) =>
            {
                turn("Hips", 10, 9 * wave(1, 0), 3 * wave(1, 0.25f));
                turn("Spine", 8, -7 * wave(1, 0), 0);
                turn("Chest", 8, -12 * wave(1, 0), 0);
                turn("Head", -18, 10 * wave(1, 0), 0);
                // Half a round between the sides makes one leg go forward while the other goes
                // back. Arm and thigh have opposite signs at the same phase, so each arm swings
                // against the leg on its own side.
                foreach (var (side, phase, outwards) in ((string, float, float)[])[("L", 0, -1), ("R", 0.5f, 1)])
                {
                    turn("Thigh" + side, -24 - 50 * wave(1, phase), 0, 0);
                    // The shin follows the thigh by about a quarter of a round. Its angle runs
                    // from 12 to 112, so the knee never bends the wrong way.
                    turn("Shin" + side, 62 + 50 * wave(1, phase - 0.27f), 0, 0);
                    turn("Foot" + side, 8 + 22 * wave(1, phase - 0.4f), 0, 0);
                    turn("Arm" + side, -4 + 58 * wave(1, phase), 0, outwards * 16);
                    turn("Fore" + side, -88 + 18 * wave(1, phase), 0, 0);
                }
                Tail(turn, wave, 62, 12, 2);
                // Two waves in a round lift the body once for each stride.
                return new Vector3(0, -0.03f + 0.05f * wave(2, 0.3f), 0);
            }
        );

    /// <summary>
    /// Only the first bone gets the lift, as the others hang on it and inherit it. The later bones
    /// lag further behind, which sends a ripple towards the tip. The speed is a whole number, so
    /// the tail also closes its loop.
    /// </summary>
    static void Tail(TurnBone turn, Wave wave, float lift, float swing, int speed)
    {
        turn("Tail1", lift + swing * 0.5f * wave(speed, 0), 0, swing * 0.5f * wave(1, 0.1f));
        turn("Tail2", swing * wave(speed, -0.15f), 0, swing * wave(1, 0));
        turn("Tail3", swing * 1.4f * wave(speed, -0.3f), 0, swing * wave(1, -0.2f));
    }

    /// <summary>
    /// A clip that begins anew where it ends: the pose is made of waves that fit into it a whole number of times.
    /// </summary>
    static Clip Loop(string name, int frames, Func<TurnBone, Wave, Vector3> pose)
    {
        var clip = new Clip(name, frames / Rate, Rate, ClipEnd.Loop);
        // One key more than there are frames: 28 frames give 29 keys from 0 to 0.56 seconds. In
        // the last one each wave has made its whole rounds and is back at its first value, so the
        // loop has no jump.
        float[] times = new float[frames + 1];
        var turns = new Dictionary<string, Vector4[]>();
        var hips = new Vector4[frames + 1];
        for (int f = 0; f <= frames; f++)
        {
            times[f] = f / Rate;
            Vector3 offset = pose(
                (bone, x, y, z) =>
                {
                    // A bone gets its track when a pose first turns it. A pose must turn the same
                    // bones in every frame, because a key that isn't written stays all zeros,
                    // which is no rotation. If a bone is turned twice in one frame, the last turn
                    // counts.
                    if (!turns.TryGetValue(bone, out Vector4[]? keys))
                        turns[bone] = keys = new Vector4[frames + 1];
                    Quaternion q = Num.Euler(x, y, z);
                    keys[f] = new Vector4(q.X, q.Y, q.Z, q.W);
                },
                (rounds, phase) => MathF.Sin(((float)f / frames * rounds + phase) * MathF.Tau)
            );
            // The track holds the position itself, not a change to it, so the rest offset of Hips
            // is added to what the pose returns.
            hips[f] = new Vector4(bones[0].Offset + offset, 0);
        }
        clip.Add("Hips", TrackKind.Position, times, hips);
        foreach (var (bone, keys) in turns)
            clip.Add(PathOf(bone), TrackKind.Rotation, times, keys);
        return clip;
    }

    /// <summary>
    /// Gives the path from the root down, as "Hips/Spine/Chest/ArmL" for ArmL. It climbs the table
    /// until it meets the empty parent, so the bone and its ancestors must all be listed.
    /// </summary>
    static string PathOf(string bone)
    {
        string parent = Array.Find(bones, b => b.Name == bone).Parent;
        return parent == "" ? bone : PathOf(parent) + "/" + bone;
    }
}
