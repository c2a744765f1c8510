/*
 * Writes a copy of a shape for each living particle into one mesh that it keeps and reuses. Build
 * lets Reserve provide arrays that are large enough and hold the triangles, fills in the corners,
 * and uploads the part in use. Since the same mesh comes back each time, a result lasts only until
 * the next Build.
 */
namespace Vorn;

/// <summary>The shapes of one particle system as one camera sees them, in the space of the world.</summary>
internal sealed class ParticleMesh
{
    static readonly Vector3[] Quad =
    [
        new(-0.5f, -0.5f, 0),
        new(-0.5f, 0.5f, 0),
        new(0.5f, 0.5f, 0),
        new(0.5f, -0.5f, 0),
    ];
    static readonly Vector2[] QuadUvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
    static readonly int[] QuadTriangles = [0, 1, 2, 0, 2, 3];

    readonly Mesh mesh = new() { Dynamic = true, Name = "particles" };
    int[]? made; // the triangles of one particle, which the mesh repeats

    internal Mesh Build(Particles system, Node camera)
    {
        var living = system.Living;
        // Null also when Draw is Mesh but there is no DrawMesh; such particles become billboards.
        var shape = system.Draw == ParticleDraw.Mesh ? system.DrawMesh : null;
        var points = shape?.Vertices ?? Quad;
        var uvs = shape?.Uvs ?? QuadUvs;
        int[] triangles = shape?.Triangles ?? QuadTriangles;
        Reserve(living.Length, points.Length, triangles, shape?.Normals.Length == points.Length);

        var frame = system.Frame;
        var toWorld = frame?.ToWorld ?? Matrix4x4.Identity;
        var frameTurn = frame?.Rotation ?? Quaternion.Identity;
        float scale = system.Node.WorldScale.Y;
        Vector3 right = camera.Right;
        Vector3 up = camera.Up;
        Vector3 forward = camera.Forward;
        // The index at runs on across particles, so corner k of particle i lands at i *
        // points.Length + k, where Reserve's triangles expect it.
        for (int i = 0, at = 0; i < living.Length; i++)
        {
            ref readonly var p = ref living[i];
            float life = p.Lifetime > 0 ? p.Age / p.Lifetime : 1;
            float size = p.Size * scale * (system.SizeOverLife?.At(life) ?? 1);
            var color = system.ColorOverLife is { } course ? p.Color * course.At(life) : p.Color;
            var place = Vector3.Transform(p.Position, toWorld);
            var sheet = SheetCell(system, life);

            Vector3 x;
            Vector3 y;
            Vector3 z;
            var tumble = Quaternion.Identity;
            if (shape != null)
            {
                // Each piece tumbles about an axis of its own.
                var axis = Num.Unit(
                    new Vector3((p.Seed & 255) - 127.5f, (p.Seed >> 8 & 255) - 127.5f, (p.Seed >> 16 & 255) - 127.5f)
                );
                // The axis comes from the seed, so it stays the same every frame; the halves keep
                // its parts from being 0. The piece first spins about it, then turns with the
                // frame.
                tumble = frameTurn * Quaternion.CreateFromAxisAngle(axis, p.Turn * Num.DegToRad);
                x = Vector3.Transform(Vector3.UnitX, tumble) * size;
                y = Vector3.Transform(Vector3.UnitY, tumble) * size;
                z = Vector3.Transform(Vector3.UnitZ, tumble) * size;
            }
            else if (system.Draw == ParticleDraw.Stretched)
            {
                var way =
                    system.Space == ParticleSpace.Local
                        ? Vector3.Transform(p.Velocity, frameTurn)
                        : Vector3.TransformNormal(p.Velocity, toWorld);
                // Without its part along the view, the streak lies flat to the camera. For a
                // particle that flies straight along the view nothing is left, and the camera's up
                // is used.
                y = Num.Unit(way - forward * Vector3.Dot(way, forward));
                if (y == Vector3.Zero)
                    y = up;
                x = Vector3.Cross(y, forward) * size;
                // A size of 0.1 at speed 5 with a Stretch of 0.02 gives a length of 0.2.
                y *= size + way.Length() * system.Stretch;
                z = default;
            }
            else
            {
                var (sin, cos) = MathF.SinCos(p.Turn * Num.DegToRad);
                x = (right * cos + up * sin) * size;
                y = (up * cos - right * sin) * size;
                z = default;
            }

            for (int k = 0; k < points.Length; k++, at++)
            {
                var corner = points[k];
                mesh.Vertices[at] = place + x * corner.X + y * corner.Y + z * corner.Z;
                mesh.Uvs[at] =
                    k < uvs.Length ? new(sheet.X + uvs[k].X * sheet.Z, sheet.Y + uvs[k].Y * sheet.W) : default;
                if (mesh.Normals.Length > 0)
                    mesh.Normals[at] = Vector3.Transform(shape!.Normals[k], tumble);
                mesh.Colors[at] = shape != null && k < shape.Colors.Length ? shape.Colors[k] * color : color;
            }
        }
        mesh.Upload(living.Length * points.Length, living.Length * triangles.Length);
        return mesh;
    }

    /// <summary>
    /// Offset and size, on the texture, of the picture that a particle shows after this fraction of its life.
    /// </summary>
    static Vector4 SheetCell(Particles system, float life)
    {
        int columns = Math.Max(1, system.SheetColumns);
        int rows = Math.Max(1, system.SheetRows);
        int cells = columns * rows;
        if (cells == 1)
            return new(0, 0, 1, 1);

        // At life 1 the product equals cells, hence the clamp. With 4 columns and 2 rows, a life
        // of 0.6 gives cell 4: column 0 and a v offset of 0, the bottom row, since cells count
        // from the top.
        int cell = Math.Clamp((int)(life * cells), 0, cells - 1);
        return new(
            (float)(cell % columns) / columns,
            (float)(rows - 1 - cell / columns) / rows,
            1f / columns,
            1f / rows
        );
    }

    // The triangles of each particle are the same every frame, so they are written only when the mesh must grow or the
    // shape has changed.
    void Reserve(int particles, int points, int[] triangles, bool normals)
    {
        // The arrays are compared by reference, so a shape counts as changed only when it brings
        // another triangle array.
        if (made == triangles && mesh.Vertices.Length >= particles * points)
            return;

        // Half as much again as needed, so that a few more particles fit without new arrays: 20
        // get room for 30, 3 for 12.
        int room = Math.Max(particles, 8);
        room += room / 2;
        mesh.Vertices = new Vector3[room * points];
        mesh.Normals = normals ? new Vector3[room * points] : [];
        mesh.Uvs = new Vector2[room * points];
        mesh.Colors = new Color[room * points];
        mesh.Triangles = new int[room * triangles.Length];
        // Each copy points at its own corners: for the quad, i = 7 takes triangles[1], which is 1,
        // and adds 4.
        for (int i = 0; i < mesh.Triangles.Length; i++)
            mesh.Triangles[i] = triangles[i % triangles.Length] + i / triangles.Length * points;
        made = triangles;
    }
}
