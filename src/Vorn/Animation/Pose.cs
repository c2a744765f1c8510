namespace Vorn;

/// <summary>
/// Mixes the values of all clips that one component plays, and writes them together. The nodes and components that the
/// tracks set are looked up at first use, and again after <see cref="Forget"/>.
/// </summary>
internal sealed class Pose(Node root)
{
    /// <summary>
    /// For each track of one clip, the index of its <see cref="Spot"/>; -1 if the tree has none for it.
    /// </summary>
    internal sealed class Binding(Clip clip)
    {
        internal readonly Clip Clip = clip;
        internal int[] Spots = [];
        internal int Round = -1;
    }

    /// <summary>One target of tracks: a value of a node, of a component or of a renderer's property block.</summary>
    struct Spot
    {
        public Node Node;
        public TrackKind Kind;
        public Component? Target;
        public Action<Component, Vector4>? Set;
        public int Property;
        public PropertyKind Value;

        /// <summary>The value of a bone that no clip moves, relative to <see cref="Home"/>.</summary>
        public Vector4 Rest;

        /// <summary>The parent of a bone when it was found; null if this is no placement of a bone.</summary>
        public Node? Home;
    }

    static ClipTracks.Cursor[] cursors = new ClipTracks.Cursor[16];

    readonly List<Spot> spots = [];
    Vector4[] sums = [];
    float[] weights = [];

    /// <summary>For each spot, the part of <see cref="whole"/> that comes from clips with a track for it.</summary>
    float[] moved = [];

    /// <summary>The weights of all clips mixed so far that are <see cref="Clip.IsWholePose"/>.</summary>
    float whole;

    /// <summary>
    /// Counts the calls of <see cref="Forget"/>. A binding from an earlier round must look up its targets again.
    /// </summary>
    int round;

    /// <summary>The node or component of a spot has been destroyed.</summary>
    bool lost;

    /// <summary>Makes the next pose look up all its targets again.</summary>
    internal void Forget()
    {
        // Bones keep their spots. They may stand posed now, and the next clip may have to take them to their rest.
        spots.RemoveAll(static spot => spot.Home == null || !spot.Node.IsAlive() || spot.Node.Parent != spot.Home);
        Array.Clear(weights);
        Array.Clear(moved);
        whole = 0;
        round++;
        lost = false;
    }

    /// <summary>Adds the values that a clip has at this time to the pose. Weights need not add up to 1.</summary>
    internal void Mix(Binding binding, float time, float weight)
    {
        if (!(weight > 0))
            return;

        if (lost)
            Forget();
        if (binding.Round != round)
            Bind(binding);

        var tracks = binding.Clip.Tracks;
        if (cursors.Length < tracks.TimelineCount)
            cursors = new ClipTracks.Cursor[tracks.TimelineCount * 2];
        tracks.Seek(time, cursors);

        float share = binding.Clip.IsWholePose ? weight : 0;
        whole += share;
        var all = tracks.All;
        int[] into = binding.Spots;
        for (int i = 0; i < all.Length && i < into.Length; i++)
        {
            int spot = into[i];
            if (spot < 0)
                continue;

            ref readonly var track = ref all[i];
            Add(spot, track.Kind, tracks.Read(track, cursors[track.Timeline]), weight);
            moved[spot] += share;
        }
    }

    void Add(int spot, TrackKind kind, Vector4 value, float weight)
    {
        if (weights[spot] == 0)
            sums[spot] = value * weight;
        else if (kind == TrackKind.Rotation && Vector4.Dot(sums[spot], value) < 0)
            sums[spot] -= value * weight;
        else
            sums[spot] += value * weight;
        weights[spot] += weight;
    }

    /// <summary>Adds the rest of each bone, with the weights of the whole poses that have no track for it.</summary>
    void AddRests()
    {
        for (int i = 0; i < spots.Count; i++)
        {
            float still = whole - moved[i];
            moved[i] = 0;
            if (!(still > 0))
                continue;

            var spot = spots[i];
            if (spot.Home != null && spot.Home == spot.Node.Parent)
                Add(i, spot.Kind, spot.Rest, still);
        }
        whole = 0;
    }

    /// <summary>
    /// Writes the mixed values. What no clip had a track for stays as it is, except for the bones that a
    /// <see cref="Clip.IsWholePose"/> leaves at rest.
    /// </summary>
    internal void Write()
    {
        if (whole > 0)
            AddRests();

        // Activating or deactivating a node runs hooks. One of them may write or forget this pose, so the count and the
        // weights are read again each time.
        for (int i = 0; i < spots.Count; i++)
        {
            float weight = weights[i];
            if (weight == 0)
                continue;

            weights[i] = 0;
            Write(spots[i], sums[i], weight);
        }
    }

    void Write(in Spot spot, Vector4 sum, float weight)
    {
        var node = spot.Node;
        if (!node.IsAlive() || spot.Target is { Destroyed: true })
        {
            lost = true;
            return;
        }
        if (spot.Kind == TrackKind.Rotation)
        {
            var q = Vector4.Normalize(sum);
            node.LocalRotation = new(q.X, q.Y, q.Z, q.W);
            return;
        }
        var value = weight == 1f ? sum : sum / weight;
        switch (spot.Kind)
        {
            case TrackKind.Position:
                node.LocalPosition = new(value.X, value.Y, value.Z);
                break;
            case TrackKind.Scale:
                node.LocalScale = new(value.X, value.Y, value.Z);
                break;
            case TrackKind.Active:
                node.Active = value.X >= 0.5f;
                break;
            case TrackKind.Field:
                spot.Set!(spot.Target!, value);
                break;
            case TrackKind.Property:
                var block = ((Renderer)spot.Target!).Block;
                if (spot.Value == PropertyKind.Float)
                    block.Set(spot.Property, value.X);
                else if (spot.Value == PropertyKind.Color)
                    block.Set(spot.Property, new Color(value.X, value.Y, value.Z, value.W));
                else
                    block.Set(spot.Property, value);
                break;
        }
    }

    void Bind(Binding binding)
    {
        var all = binding.Clip.Tracks.All;
        binding.Round = round;
        binding.Spots = new int[all.Length];
        int found = 0;
        for (int i = 0; i < all.Length; i++)
        {
            binding.Spots[i] = SpotOf(all[i], binding.Clip);
            if (binding.Spots[i] >= 0)
                found++;
        }
        // Characters share clips, so a few missing bones are normal. If nothing at all is found, it is the wrong clip.
        if (found == 0 && all.Length > 0)
            Report.Warning(
                $"Clip '{binding.Clip.Name}' finds nothing to move below '{root.Name}'; it looks for '{all[0].Path}'."
            );
        if (sums.Length < spots.Count)
        {
            Array.Resize(ref sums, spots.Count);
            Array.Resize(ref weights, spots.Count);
            Array.Resize(ref moved, spots.Count);
        }
    }

    int SpotOf(in ClipTracks.Track track, Clip clip)
    {
        var node = track.Path == "" ? root : root.Find(track.Path);
        if (node == null)
            return -1;

        var spot = new Spot { Node = node, Kind = track.Kind };
        if (track.Kind == TrackKind.Field)
        {
            int dot = track.Member.IndexOf('.');
            spot.Target = dot < 0 ? null : ComponentNamed(node, track.Member.AsSpan(0, dot));
            spot.Set = spot.Target == null ? null : FieldSetters.Find(spot.Target.GetType(), track.Member[(dot + 1)..]);
        }
        else if (track.Kind == TrackKind.Property)
        {
            spot.Target = node.Get<Renderer>();
            spot.Property = Shader.Id(track.Member);
            var shader = (spot.Target as Renderer)?.Shared?.Shader;
            spot.Value = shader?.Has(spot.Property) == true ? shader.Default(spot.Property).Kind : PropertyKind.Vector;
        }
        bool lacksField = track.Kind == TrackKind.Field && spot.Set == null;
        bool lacksRenderer = track.Kind == TrackKind.Property && spot.Target == null;
        if (lacksField || lacksRenderer)
        {
            Report.Error(
                $"Clip '{clip.Name}': '{track.Path}' below '{root.Name}' has no '{track.Member}' that a clip can set."
            );
            return -1;
        }

        for (int i = 0; i < spots.Count; i++)
        {
            var known = spots[i];
            if (
                known.Node == node
                && known.Kind == spot.Kind
                && known.Target == spot.Target
                && known.Set == spot.Set
                && known.Property == spot.Property
            )
                return i;
        }
        bool isPlacement = track.Kind is TrackKind.Position or TrackKind.Rotation or TrackKind.Scale;
        if (isPlacement && node != root)
        {
            // Code may have turned the bone before a clip first moves it, so the template is asked.
            spot.Rest = Placement(node.Origin ?? node, track.Kind);
            spot.Home = node.Parent;
        }
        spots.Add(spot);
        return spots.Count - 1;
    }

    static Vector4 Placement(Node node, TrackKind kind) =>
        kind switch
        {
            TrackKind.Position => new(node.LocalPosition, 0),
            TrackKind.Rotation => node.LocalRotation.AsVector4(),
            _ => new(node.LocalScale, 0),
        };

    static Component? ComponentNamed(Node node, ReadOnlySpan<char> name)
    {
        for (int i = 0; i < node.ComponentCount; i++)
        {
            var component = node.ComponentAt(i);
            for (var type = component.GetType(); type != typeof(Component) && type != null; type = type.BaseType)
                if (name.SequenceEqual(type.Name))
                    return component;
        }
        return null;
    }
}
