/*
 * Finds the node that a ray hits in one run, testing the entries left by Gather from last to
 * first, so a later graphic wins over an earlier one.
 */
using System.Runtime.InteropServices;

namespace Vorn;

// Finding what is under a pointer.
sealed partial class CanvasContent
{
    internal Node? Hit(int index, Ray ray, out Vector3 at)
    {
        at = default;
        if (CanvasWorld.Cut(ray, toCanvas) is not { } point)
            return null;

        var run = runs[index];
        var all = CollectionsMarshal.AsSpan(entries);
        for (int i = run.First + run.Count - 1; i >= run.First; i--)
        {
            ref readonly var e = ref all[i];
            if (!e.Graphic.TakesPointer || !Holds(e.Graphic.Rect.Rect, e.Place, point))
                continue;
            if (!IsOpen(e.Group) || !IsSeen(e.Mask, ray) || !e.Graphic.IsLive || !e.Graphic.InPicture)
                continue;

            at = canvas.Node.PointToWorld(point);
            return e.Graphic.Node;
        }
        return null;
    }

    /// <summary>
    /// Whether a point of the canvas is in the graphic's rectangle. A rectangle that is turned out of the canvas's
    /// plane is projected onto that plane.
    /// </summary>
    static bool Holds(Rect rect, in Matrix4x4 m, Vector3 point)
    {
        // The determinant of the matrix's flat part; near 0 the rectangle is edge-on or has no
        // size. Otherwise the point is mapped back: with a scale of 2 and M41 = 10, x = 14 becomes
        // (4 * 2) / 4 = 2.
        float size = m.M11 * m.M22 - m.M12 * m.M21;
        if (MathF.Abs(size) < 1e-9f)
            return false;

        float x = point.X - m.M41;
        float y = point.Y - m.M42;
        return rect.Contains(new((x * m.M22 - y * m.M21) / size, (y * m.M11 - x * m.M12) / size));
    }

    bool IsOpen(int group)
    {
        // Stops before group 0, which has no source.
        for (; group > 0; group = groups[group].Above)
            if (!groups[group].Source!.TakesPointer)
                return false;
        return true;
    }

    bool IsSeen(int mask, Ray ray)
    {
        // Each mask is tested in its own space, so a turned one is exact here and Clip need not
        // have run.
        for (; mask >= 0; mask = masks[mask].Above)
            if (
                CanvasWorld.Cut(ray, masks[mask].Rect.Node.ToLocal) is not { } at
                || !masks[mask].Rect.Rect.Contains(new(at.X, at.Y))
            )
                return false;
        return true;
    }
}
