namespace Orvel.Packing;

/// <summary>
/// Bakes the light of a stage into two maps that lie over it, seen from above: one for the ground, with shadows, and
/// one for all that stands on it. Whatever glows there is a lamp, so a new lantern also lights the stage.
/// </summary>
/// <param name="Ambient">The light where no lamp reaches.</param>
/// <param name="Strength">How much light a square metre of glowing surface gives.</param>
/// <param name="Reach">Metres at which the light of a lamp has fallen to a quarter.</param>
sealed record BakedLight(Color Ambient, float Strength, float Reach)
{
    const float TexelsPerMetre = 6;

    /// <summary>Vertex colours with less alpha glow.</summary>
    const float Glowing = 0.2f;

    /// <summary>In metres. Glowing faces within a square of this width make one lamp.</summary>
    const float LampCell = 2;

    /// <summary>In metres. What is nearer to a lamp casts no shadow in its light, such as its own pole.</summary>
    const float LampRoom = 1.2f;

    /// <summary>In metres. Faces that begin higher cast no shadow on the ground.</summary>
    const float Overhead = 1.2f;

    /// <summary>In metres. What is lower counts as part of the ground and casts no shadow.</summary>
    const float Flat = 0.25f;

    /// <summary>The largest fraction of its light that the ground loses beside walls and other things.</summary>
    const float Nook = 0.6f;

    readonly record struct Lamp(Vector3 At, Vector3 Color);

    /// <summary>Gives the vertices of the meshes their coordinates in the maps.</summary>
    public static void Unwrap(Mesh ground, IEnumerable<Mesh> all)
    {
        var area = new Area(ground);
        foreach (var mesh in all)
            mesh.LightUvs = [.. mesh.Vertices.Select(area.UvOf)];
    }

    /// <summary>The two maps as PNG files.</summary>
    public (byte[] Ground, byte[] Things) Bake(Mesh ground, Mesh[] things)
    {
        var area = new Area(ground);
        Lamp[] lamps = FindLamps(things);
        float[] heights = Heights(area, things);
        float[] crowding = area.Blur(area.Blur([.. heights.Select(height => height > Flat ? 1f : 0)], 2), 3);

        var shaded = new Vector3[area.Count];
        var open = new Vector3[area.Count];
        Parallel.For(0, area.Count, texel => (shaded[texel], open[texel]) = LightAt(texel));
        return (area.ToPng(shaded), area.ToPng(open));

        (Vector3 Shaded, Vector3 Open) LightAt(int texel)
        {
            Vector3 at = area.PlaceOf(texel);
            Vector3 reaching = Vector3.Zero;
            Vector3 all = Vector3.Zero;
            foreach (var lamp in lamps)
            {
                float near = 1 / (1 + Vector3.DistanceSquared(lamp.At, at) / (Reach * Reach));
                if (near < 0.06f)
                    continue;

                Vector3 light = lamp.Color * (near * near);
                all += light;
                if (Sees(area, heights, at, lamp.At))
                    reaching += light;
            }
            return (Expose(reaching) * (1 - Nook * crowding[texel]), Expose(all));
        }
    }

    /// <summary>However many lamps there are, the light only comes near to white.</summary>
    Vector3 Expose(Vector3 light)
    {
        var ambient = new Vector3(Ambient.R, Ambient.G, Ambient.B);
        return Vector3.One - (Vector3.One - ambient) * Vector3.Exp(-light * Strength);
    }

    static Lamp[] FindLamps(Mesh[] meshes) =>
        [
            .. meshes
                .SelectMany(Faces)
                .Where(face => face.Color.A < Glowing && face.Size > 0)
                .GroupBy(face => Vector3.Round(face.Middle with { Y = 0 } / LampCell))
                .Select(faces => new Lamp(
                    Sum(faces.Select(face => face.Middle * face.Size)) / faces.Sum(face => face.Size),
                    Sum(faces.Select(face => new Vector3(face.Color.R, face.Color.G, face.Color.B) * face.Size))
                )),
        ];

    static Vector3 Sum(IEnumerable<Vector3> all) => all.Aggregate(Vector3.Add);

    /// <summary>The height of what stands on each texel.</summary>
    static float[] Heights(Area area, Mesh[] meshes)
    {
        float[] heights = new float[area.Count];
        foreach (var face in meshes.SelectMany(Faces))
        {
            if (face.Lowest > Overhead)
                continue;

            int steps = (int)(face.Span * TexelsPerMetre * 1.5f) + 1;
            for (int u = 0; u <= steps; u++)
            for (int v = 0; u + v <= steps; v++)
            {
                Vector3 point = face.A + ((face.B - face.A) * u + (face.C - face.A) * v) / steps;
                ref float height = ref heights[area.TexelOf(point)];
                height = MathF.Max(height, point.Y);
            }
        }
        return heights;
    }

    static bool Sees(Area area, float[] heights, Vector3 from, Vector3 lamp)
    {
        float distance = Vector3.Distance(from, lamp);
        for (float way = Flat; way < distance - LampRoom; way += 1 / TexelsPerMetre)
        {
            Vector3 point = Vector3.Lerp(from, lamp, way / distance);
            if (heights[area.TexelOf(point)] > MathF.Max(point.Y, Flat))
                return false;
        }
        return true;
    }

    static IEnumerable<Face> Faces(Mesh mesh) =>
        mesh
            .Triangles.Chunk(3)
            .Select(corners => new Face(
                mesh.Vertices[corners[0]],
                mesh.Vertices[corners[1]],
                mesh.Vertices[corners[2]],
                mesh.Colors[corners[0]]
            ));

    readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, Color Color)
    {
        public Vector3 Middle => (A + B + C) / 3;
        public float Size => Vector3.Cross(B - A, C - A).Length() / 2;
        public float Lowest => MathF.Min(A.Y, MathF.Min(B.Y, C.Y));
        public float Span => MathF.Max(Vector3.Distance(A, B), Vector3.Distance(A, C));
    }

    /// <summary>The rectangle of the ground that a map covers, and its texels row by row from the front.</summary>
    sealed class Area
    {
        readonly Vector3 corner;
        readonly int columns;
        readonly int rows;

        public Area(Mesh ground)
        {
            corner = ground.Vertices.Aggregate(Vector3.Min);
            Vector3 size = (ground.Vertices.Aggregate(Vector3.Max) - corner) * TexelsPerMetre;
            columns = (int)size.X + 1;
            rows = (int)size.Z + 1;
        }

        public int Count => columns * rows;

        public Vector2 UvOf(Vector3 at) =>
            new Vector2(at.X - corner.X, at.Z - corner.Z) * TexelsPerMetre / new Vector2(columns, rows);

        public Vector3 PlaceOf(int texel) =>
            corner with { Y = 0 } + new Vector3(texel % columns + 0.5f, 0, texel / columns + 0.5f) / TexelsPerMetre;

        public int TexelOf(Vector3 at) =>
            Clamped((int)((at.X - corner.X) * TexelsPerMetre), (int)((at.Z - corner.Z) * TexelsPerMetre));

        int Clamped(int column, int row) => Math.Clamp(row, 0, rows - 1) * columns + Math.Clamp(column, 0, columns - 1);

        public float[] Blur(float[] values, int radius)
        {
            float[] blurred = new float[Count];
            int side = 2 * radius + 1;
            for (int texel = 0; texel < Count; texel++)
            for (int y = -radius; y <= radius; y++)
            for (int x = -radius; x <= radius; x++)
                blurred[texel] += values[Clamped(texel % columns + x, texel / columns + y)] / (side * side);
            return blurred;
        }

        /// <summary>The map as a picture, blurred a little to smooth the edges of the shadows.</summary>
        public byte[] ToPng(Vector3[] light)
        {
            byte[] pixels = new byte[Count * 4];
            Array.Fill(pixels, byte.MaxValue);
            for (int channel = 0; channel < 3; channel++)
            {
                float[] soft = Blur([.. light.Select(color => color[channel])], 1);
                for (int texel = 0; texel < Count; texel++)
                    pixels[texel * 4 + channel] = (byte)(Math.Clamp(soft[texel], 0, 1) * byte.MaxValue);
            }
            return new Texture(columns, rows, pixels).ToPng();
        }
    }
}
