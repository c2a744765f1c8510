namespace Vorn.Desktop;

/// <summary>
/// The triangles of a canvas, cut into runs of one texture each. When the processor draws, a single shader with all
/// textures would read each of them for every pixel.
/// </summary>
sealed class PictureRuns
{
    /// <summary>
    /// The indices from <paramref name="First"/> up to, but not including, <paramref name="End"/>, and the number of
    /// their texture.
    /// </summary>
    public readonly record struct Run(int First, int End, int Picture);

    readonly List<Run> runs = [];

    public int Count => runs.Count;

    public Run this[int i] => runs[i];

    /// <summary>
    /// Finds the runs of a mesh. Wholly transparent triangles, such as the area of a thumb stick, are in none of them.
    /// </summary>
    public void Take(Mesh mesh, int indexCount)
    {
        runs.Clear();
        bool open = false;
        for (int i = 0; i + 2 < indexCount; i += 3)
        {
            int a = mesh.Triangles[i];
            int b = mesh.Triangles[i + 1];
            int c = mesh.Triangles[i + 2];
            if (a == b)
                continue; // an unused triangle: the canvas keeps room for a graphic that may grow, such as a text

            bool isClear = mesh.Colors[a].A == 0 && mesh.Colors[b].A == 0 && mesh.Colors[c].A == 0;
            int picture = (int)mesh.LightUvs[a].X;
            if (isClear)
                open = false;
            else if (open && runs[^1].Picture == picture)
                runs[^1] = runs[^1] with { End = i + 3 };
            else
            {
                runs.Add(new Run(i, i + 3, picture));
                open = true;
            }
        }
    }
}
